import type { ReactNode } from "react";
import { EmptyState } from "@/design-system/empty-state/EmptyState";

interface RoutePlaceholderProps {
  title: string;
  description?: ReactNode;
  actions?: ReactNode;
}

/** Fills a route that has nothing to show yet. */
export function RoutePlaceholder(props: RoutePlaceholderProps) {
  return <EmptyState centered {...props} />;
}
