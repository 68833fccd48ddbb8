import { Component, type PropsWithChildren, type ReactNode } from 'react';
import { handleJSError } from '@/services/exitApp/crashHandlers';

const RETRY_DELAY_IN_MS = 30_000;

type Props = PropsWithChildren<{
  /** Shown instead of the children after an error. */
  fallback?: ReactNode;
}>;

/**
 * An error boundary that keeps a render error from unmounting the whole interface, alerts included. The error restarts the
 * app, unless that has happened recently. In that case the children are rendered again after a pause.
 */
export class ErrorGuard extends Component<Props, { hasFailed: boolean }> {
  static getDerivedStateFromError = () => ({ hasFailed: true });

  override state = { hasFailed: false };
  private retryTimer?: ReturnType<typeof setTimeout>;

  override componentDidCatch(error: unknown) {
    handleJSError(error, true);
    this.retryTimer = setTimeout(() => this.setState({ hasFailed: false }), RETRY_DELAY_IN_MS);
  }

  override componentWillUnmount() {
    clearTimeout(this.retryTimer);
  }

  override render() {
    return this.state.hasFailed ? this.props.fallback : this.props.children;
  }
}
