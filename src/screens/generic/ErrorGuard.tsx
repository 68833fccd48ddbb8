import { Component, type PropsWithChildren, type ReactNode } from 'react';
import { handleJSError } from '@/services/exitApp/crashHandlers';

const PAUSE_BEFORE_NEXT_ATTEMPT = 30_000;

type Props = PropsWithChildren<{
  /** Stands in for what could not be drawn. */
  fallback?: ReactNode;
}>;

/**
 * Keeps an error in one part of the interface from taking all of it down, alerts included. The error restarts the app,
 * if it has not done so lately; otherwise the part is drawn anew after a while.
 */
export class ErrorGuard extends Component<Props, { hasFailed: boolean }> {
  static getDerivedStateFromError = () => ({ hasFailed: true });

  override state = { hasFailed: false };
  private nextAttempt?: ReturnType<typeof setTimeout>;

  override componentDidCatch(error: unknown) {
    handleJSError(error, true);
    this.nextAttempt = setTimeout(() => this.setState({ hasFailed: false }), PAUSE_BEFORE_NEXT_ATTEMPT);
  }

  override componentWillUnmount() {
    clearTimeout(this.nextAttempt);
  }

  override render() {
    return this.state.hasFailed ? this.props.fallback : this.props.children;
  }
}
