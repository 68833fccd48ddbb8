import type { ReactNode } from 'react';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { CenteringContainer } from './CenteringContainer';
import { ErrorWithRestartButton } from './ErrorWithRestartButton';
import { type LazyModule, useLazyModule } from './LazyModule';

interface Props<Module> {
  source: LazyModule<Module>;
  children(module: Module): ReactNode;
}

/** A screen from a lazily loaded module. Shows a spinner or an error until the module has been loaded. */
export const LazyScreen = <Module,>({ source, children }: Props<Module>) => {
  const { module, hasFailed } = useLazyModule(source);
  if (module) return children(module);
  return (
    <CenteringContainer>
      {hasFailed ? <ErrorWithRestartButton intlIdTitle={$tk.errors.internetConnection} /> : <Spinner size={48} />}
    </CenteringContainer>
  );
};
