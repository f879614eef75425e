import { Component, type ReactNode, Suspense } from "react";
import { logError } from "@/foundation/observability/log-error";

interface ContentBoundaryProps {
  children: ReactNode;
  /** Shown while the content loads or after it has failed. Nothing by default. */
  fallback?: ReactNode;
  /** Shown in place of `fallback` while the content loads. */
  loadingFallback?: ReactNode;
  onError?: (error: unknown) => void;
  /** A failed content is tried again when one of these changes. */
  resetKeys?: readonly unknown[];
}

interface State {
  hasFailed: boolean;
  resetKeys?: readonly unknown[];
}

function isSame(a: readonly unknown[] = [], b: readonly unknown[] = []): boolean {
  return a.length === b.length && a.every((key, at) => Object.is(key, b[at]));
}

// React has no hook that catches what a child throws.
class FailureBoundary extends Component<ContentBoundaryProps, State> {
  override state: State = { hasFailed: false, resetKeys: this.props.resetKeys };

  static getDerivedStateFromError(): Partial<State> {
    return { hasFailed: true };
  }

  static getDerivedStateFromProps({ resetKeys }: ContentBoundaryProps, state: State): State | null {
    return isSame(resetKeys, state.resetKeys) ? null : { hasFailed: false, resetKeys };
  }

  override componentDidCatch(error: unknown): void {
    if (this.props.onError) this.props.onError(error);
    else logError("Failed to render content:", error);
  }

  override render(): ReactNode {
    return this.state.hasFailed ? this.props.fallback : this.props.children;
  }
}

/** Keeps a widget that suspends or throws from affecting its surroundings. */
export function ContentBoundary(props: ContentBoundaryProps) {
  return (
    <FailureBoundary {...props}>
      <Suspense fallback={props.loadingFallback ?? props.fallback}>{props.children}</Suspense>
    </FailureBoundary>
  );
}
