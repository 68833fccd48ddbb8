import type { ReactNode } from 'react';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { CenteringContainer } from './CenteringContainer';
import { ErrorWithRestartButton } from './ErrorWithRestartButton';
import { type LateModule, useLateModule } from './LateModule';

interface Props<Module> {
  part: LateModule<Module>;
  children(module: Module): ReactNode;
}

/** A screen from a lazily loaded module. Shows a spinner or an error until the module has been loaded. */
export const LateScreen = <Module,>({ part, children }: Props<Module>) => {
  const { module, hasFailed } = useLateModule(part);
  if (module) return children(module);
  return (
    <CenteringContainer>
      {hasFailed ? <ErrorWithRestartButton intlIdTitle={$tk.errors.internetConnection} /> : <Spinner size={48} />}
    </CenteringContainer>
  );
};
