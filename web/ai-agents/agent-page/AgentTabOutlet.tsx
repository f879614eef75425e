/*
 * Turns the router's pending navigation into what is shown in the meantime. Another tab's skeleton
 * takes the place of the open page, which is hidden, while a source or the knowledge gaps get an
 * overlay skeleton on top of it.
 */
import { useRef } from "react";
import { Outlet, useLocation, useNavigate, useNavigation } from "react-router";
import { SkipInitialOverlayAnimationContext } from "@/design-system/motion/skip-initial-overlay-animation-context";
import { stripBasename } from "@/foundation/links/strip-basename";
import { KnowledgeGapsTableSkeleton } from "@/knowledge/gaps/KnowledgeGapsTableSkeleton";
import { MissingAnswersOverlay } from "@/knowledge/gaps/MissingAnswersOverlay";
import { SourceModalSkeleton } from "@/knowledge/source/SourceModalSkeleton";
import { AgentPageContent } from "./AgentPageFrame";
import { AgentTabSkeleton } from "./AgentTabSkeleton";
import { describePendingNavigation } from "./pending-agent-navigation";

/**
 * The open page, or the skeleton of the one that is loading. Meanwhile the open page stays mounted, so that it is
 * unchanged if the navigation is given up.
 */
export function AgentTabOutlet() {
  const location = useLocation();
  const navigate = useNavigate();
  const pendingLocation = useNavigation().location;
  const pending =
    pendingLocation && describePendingNavigation(location.pathname, stripBasename(pendingLocation.pathname));

  // An overlay whose skeleton has appeared must not do so again.
  const shownOverlayKey = useRef<string>(undefined);
  const isOverlay = pending && pending.kind !== "agent-tab";
  // The pending location keeps its key when it becomes the current one. If the skeleton appeared
  // for key "a", the comparison below holds once "a" is open, and the real overlay skips its
  // entrance.
  if (isOverlay) shownOverlayKey.current = pendingLocation?.key;

  // Navigating to the open location supersedes the pending navigation. `replace` avoids a second
  // history entry, and the state has to be passed on or it would be lost.
  const stay = () => void navigate(location, { replace: true, state: location.state });
  return (
    <>
      {pending?.kind === "knowledge-source" && <SourceModalSkeleton animated onClose={stay} />}
      {pending?.kind === "knowledge-gaps" && (
        <MissingAnswersOverlay onClose={stay}>
          <KnowledgeGapsTableSkeleton />
        </MissingAnswersOverlay>
      )}
      {pending?.kind === "agent-tab" && (
        <AgentPageContent>
          <AgentTabSkeleton tab={pending.tab} />
        </AgentPageContent>
      )}
      <AgentPageContent isHidden={pending?.kind === "agent-tab"}>
        <SkipInitialOverlayAnimationContext value={location.key === shownOverlayKey.current}>
          <Outlet />
        </SkipInitialOverlayAnimationContext>
      </AgentPageContent>
    </>
  );
}
