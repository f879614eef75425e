/*
 * Puts the list of runs into the left panel and leaves the chosen run's own panel to the `Outlet`.
 * Which run is chosen comes from the URL alone, and the frame's width decides whether the list
 * stays next to it.
 */
import { Outlet, useParams } from "react-router";
import { Button } from "@/design-system/button/Button";
import { List } from "@/icons/lib/List";
import { RoutePlaceholder } from "@/routing/placeholder/RoutePlaceholder";
import { useCreatorNavigation } from "../use-creator-navigation";
import { CreatorSidebar } from "./CreatorSidebar";
import { useCreatorBreakpoint } from "./creator-breakpoint";
import { LeftPanel } from "./FramePanel";
import styles from "./native-creator.module.css";
import { RouteLinks } from "./RouteLinks";

const RUNS = ["run-example-1", "run-example-2"].map((label) => ({ label, path: `executions/${label}` }));

/** The runs of a workflow beside the chosen one. A narrow frame shows one of the two. */
export function RunsLayout() {
  // `execution` is set by a nested route, whose parameters a layout route can read too.
  const { id = "new", execution } = useParams();
  const { isMobile } = useCreatorBreakpoint();
  const { toExecution } = useCreatorNavigation();
  // The button's target depends on the width: a narrow frame goes to the bare list, which then
  // replaces the run, while a wide one goes to the run itself, as the list is already there.
  return (
    <>
      <Outlet />
      {!(isMobile && execution) && (
        <LeftPanel>
          <CreatorSidebar variant="list" title="Runs">
            <RoutePlaceholder title="Executions" actions={<RouteLinks label="Example runs" links={RUNS} />} />
          </CreatorSidebar>
        </LeftPanel>
      )}
      {execution && (
        <Button
          size="sm"
          icon={List}
          aria-label="Open runs list"
          className={styles["open-runs"]}
          onClick={() => toExecution(id, isMobile ? undefined : execution)}
        >
          Runs
        </Button>
      )}
    </>
  );
}
