import { type ReactNode, Suspense, useRef } from "react";
import { Outlet, useLocation } from "react-router";
import { FirstRenderContext } from "./first-render-context";
import { SourceModalSkeleton } from "./SourceModalSkeleton";

interface KnowledgeSourceOutletProps {
  /** The path of the list; its sources are below it. */
  basePath: string;
  onClose: () => void;
}

/** The list of a knowledge page, or the open source in its place. */
export function KnowledgeSourceOutlet({ basePath, onClose }: KnowledgeSourceOutletProps) {
  const { pathname } = useLocation();
  if (!pathname.startsWith(`${basePath}/`)) return <Outlet />;
  return (
    <SourceModalBoundary onClose={onClose}>
      <Outlet />
    </SourceModalBoundary>
  );
}

/** Shows the skeleton of a source while its content loads. */
export function SourceModalBoundary({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  const firstRender = useRef(false);
  return (
    <FirstRenderContext value={firstRender}>
      <Suspense fallback={<SourceModalSkeleton onClose={onClose} />}>{children}</Suspense>
    </FirstRenderContext>
  );
}
