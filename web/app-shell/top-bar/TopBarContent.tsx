import { type ReactNode, Suspense } from "react";
import { classNames } from "@/design-system/class-names";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import draggableStyles from "@/design-system/interaction/draggable.module.css";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { CommandPalette } from "../command-palette/CommandPalette";
import { WinsCounter } from "../wins-counter/WinsCounter";
import styles from "./TopBar.module.css";
import { AvailableTeammatesWidget } from "./teammates/AvailableTeammatesWidget";
import { RestartToUpdateButton } from "./update/RestartToUpdateButton";

const ChecklistProgressArea = lazyWhenOnline(
  async () => (await import("@/onboarding/checklist/progress/ChecklistProgressArea")).ChecklistProgressArea,
);

const ChecklistProgress = () => usePermission(Permission.ViewOnboardingChecklist) && <ChecklistProgressArea />;

/** One tool of the bar. Its failure leaves its place empty, and the others standing. */
function Tool({ children }: { children: ReactNode }) {
  return (
    <ContentBoundary>
      <Suspense>{children}</Suspense>
    </ContentBoundary>
  );
}

/** The tools of the top bar: the day's results and the set-up on the left, search in the middle, the team on the right. */
export function TopBarContent({ usesDraggableHeaders }: { usesDraggableHeaders: boolean }) {
  const fixed = usesDraggableHeaders && draggableStyles["no-drag"];
  return (
    <>
      <div className={classNames(styles["top-bar__start"], fixed)}>
        <div className={styles["top-bar__results"]}>
          <Tool>
            <WinsCounter />
          </Tool>
        </div>
        <Tool>
          <ChecklistProgress />
        </Tool>
      </div>
      <div className={classNames(styles["top-bar__center"], fixed)}>
        <Tool>
          <CommandPalette />
        </Tool>
      </div>
      <div className={classNames(styles["top-bar__actions"], fixed)}>
        <Tool>
          <RestartToUpdateButton />
        </Tool>
        <Tool>
          <AvailableTeammatesWidget />
        </Tool>
      </div>
    </>
  );
}
