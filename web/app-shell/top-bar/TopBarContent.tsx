/*
 * Lays out the top bar in three groups and wraps each tool in a boundary of its own, so that one
 * can load or fail without the rest. Tools that need a permission check it in small components
 * inside that boundary. The search falls back to SearchSkeleton, which takes typing in the
 * meantime. The two props only choose classes for the desktop window.
 */
import { type ReactNode, useState } from "react";
import { classNames } from "@/design-system/class-names";
import draggableStyles from "@/design-system/interaction/draggable.module.css";
import { useHorizontalScroll } from "@/design-system/measurement/use-horizontal-scroll";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { RetriedBoundary } from "@/routing/errors/RetriedBoundary";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { CommandPalette } from "../command-palette/CommandPalette";
import { WinsCounter } from "../wins-counter/WinsCounter";
import { SearchSkeleton } from "./SearchSkeleton";
import styles from "./TopBar.module.css";
import { AvailableTeammatesWidget } from "./teammates/AvailableTeammatesWidget";
import { RestartToUpdateButton } from "./update/RestartToUpdateButton";

/**
 * Loaded by a dynamic import, which keeps the checklist's code out of the bar's own module.
 */
const ChecklistProgressArea = lazyWhenOnline(
  async () => (await import("@/onboarding/checklist/progress/ChecklistProgressArea")).ChecklistProgressArea,
);

/**
 * Without the permission this renders nothing, and ChecklistProgressArea isn't mounted.
 */
const ChecklistProgress = () => usePermission(Permission.ViewOnboardingChecklist) && <ChecklistProgressArea />;

// Both tell of chats alone.
const Results = () => usePermission(Permission.MessagingModuleAccess) && <WinsCounter />;
const AvailableTeammates = () => usePermission(Permission.MessagingModuleAccess) && <AvailableTeammatesWidget />;

interface ToolProps {
  className?: string;
  /** Shown while the tool loads and after it has failed. */
  fallback?: ReactNode;
  children: ReactNode;
}

/** One tool of the bar. Its failure leaves the others standing. */
const Tool = ({ className, fallback, children }: ToolProps) => (
  <div className={className}>
    <RetriedBoundary fallback={fallback}>{children}</RetriedBoundary>
  </div>
);

interface TopBarContentProps {
  /**
   * Gives every tool the no-drag class, so that using it doesn't move the window.
   */
  usesDraggableHeaders: boolean;
  /**
   * Adds the class that sets the first group beside the window's buttons.
   */
  requiresSpaceForTrafficLights: boolean;
}

/** The tools of the top bar: the day's results and the set-up on the left, search in the middle, the team on the right. */
export function TopBarContent({ usesDraggableHeaders, requiresSpaceForTrafficLights }: TopBarContentProps) {
  // Held in state and not in a ref, because storing the element has to render again:
  // useHorizontalScroll gets null at first and the element afterwards.
  const [start, setStart] = useState<HTMLElement | null>(null);
  // Each side fades only while there is more to scroll to on that side.
  const { canScrollLeft, canScrollRight } = useHorizontalScroll(start);
  // Goes on the wrapper of each tool, so the gaps between the tools can still be dragged.
  const fixed = usesDraggableHeaders ? draggableStyles["no-drag"] : undefined;
  return (
    <>
      <div
        ref={setStart}
        data-testid="top-bar-onboarding-actions"
        data-start-fade={canScrollLeft}
        data-end-fade={canScrollRight}
        className={classNames(
          styles["top-bar__start"],
          requiresSpaceForTrafficLights && styles["top-bar__start--beside-window-buttons"],
        )}
      >
        <Tool className={classNames(styles["top-bar__results"], fixed)}>
          <Results />
        </Tool>
        <Tool className={classNames(styles["top-bar__checklist"], fixed)}>
          <ChecklistProgress />
        </Tool>
      </div>
      <Tool className={classNames(styles["top-bar__center"], fixed)} fallback={<SearchSkeleton />}>
        <CommandPalette />
      </Tool>
      <div className={classNames("top-bar-actions", styles["top-bar__actions"])}>
        <Tool className={fixed}>
          <RestartToUpdateButton />
        </Tool>
        <Tool className={fixed}>
          <AvailableTeammates />
        </Tool>
      </div>
    </>
  );
}
