import { useQueryErrorResetBoundary } from "@tanstack/react-query";
import { type ReactNode, useState } from "react";
import { useLocation, useNavigate } from "react-router";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { queryClient } from "@/foundation/query/query-client.instance";
import { ChecklistErrorView } from "./ChecklistErrorView";
import { ChecklistTabSkeleton } from "./ChecklistTabSkeleton";

interface ChecklistBoundaryProps {
  /** Failed content is tried again when it changes. */
  resetKey?: string;
  children: ReactNode;
}

/** Keeps the rest of the checklist in use while its content loads or after it has failed, and offers to reload it. */
export function ChecklistBoundary({ resetKey, children }: ChecklistBoundaryProps) {
  const { reset: forgetQueryErrors } = useQueryErrorResetBoundary();
  const [reloads, setReloads] = useState(0);
  const { state, ...location } = useLocation();
  const navigate = useNavigate();

  async function reload() {
    await queryClient().invalidateQueries();
    // Otherwise a failed query would throw its old error again, without a request.
    forgetQueryErrors();
    setReloads((count) => count + 1);
    await navigate(location, { replace: true, state });
  }

  return (
    <ContentBoundary
      resetKeys={[resetKey, reloads]}
      loadingFallback={<ChecklistTabSkeleton />}
      fallback={<ChecklistErrorView onReload={reload} />}
    >
      {children}
    </ContentBoundary>
  );
}
