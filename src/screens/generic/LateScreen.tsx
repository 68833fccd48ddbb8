import type { ReactNode } from 'react';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { CenteringContainer } from './CenteringContainer';
import { ErrorWithRestartButton } from './ErrorWithRestartButton';
import { type LateModule, useLateModule } from './LateModule';

interface Props<Module> {
  part: LateModule<Module>;
  children(module: Module): ReactNode;
}

/** A screen out of a late part, or what stands in for it on its first way into the browser. */
export const LateScreen = <Module,>({ part, children }: Props<Module>) => {
  const { module, hasFailed } = useLateModule(part);
  if (module) return children(module);
  return (
    <CenteringContainer>
      {hasFailed ? <ErrorWithRestartButton intlIdTitle={$tk.errors.internetConnection} /> : <Spinner size={48} />}
    </CenteringContainer>
  );
};
