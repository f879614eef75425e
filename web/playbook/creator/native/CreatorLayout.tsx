/*
 * Lays out a workflow's screens: the bar's parts go into the frame's slots, the canvas fills it,
 * and the matched child route appears over the canvas through the `Outlet`. The canvas offers
 * links to further screens, which differ between the editor and a run.
 */
import { Outlet, useParams } from "react-router";
import { Loader } from "@/design-system/loader/Loader";
import { RoutePlaceholder } from "@/routing/placeholder/RoutePlaceholder";
import { CreatorActions, CreatorBar, useIsInRuns, WorkflowViews } from "./CreatorBar";
import { useCreatorBreakpoint } from "./creator-breakpoint";
import type { CreatorWorkflow } from "./creator-workflow";
import { Frame } from "./Frame";
import styles from "./native-creator.module.css";
import { type RouteLink, RouteLinks } from "./RouteLinks";

/**
 * The same panels exist below the workflow and below each run: the prefix `executions/r1/` turns
 * `details` into `executions/r1/details`.
 */
const listPanels = (prefix = ""): RouteLink[] => [
  { label: "Details", path: `${prefix}details` },
  { label: "Manifest", path: `${prefix}manifest` },
  { label: "Element", path: `${prefix}element/task/example` },
];

const EDITOR_LINKS: RouteLink[] = [
  ...listPanels(),
  { label: "Run", path: "execute", modal: true },
  { label: "Publish", path: "publish", modal: true },
  { label: "Import", path: "import", modal: true },
  { label: "Discard draft", path: "discard-draft", modal: true },
  { label: "Delete", path: "delete", modal: true },
];

function Canvas({ workflow }: { workflow: CreatorWorkflow }) {
  const { execution } = useParams();
  const isInRuns = useIsInRuns();
  // Works because `Canvas` is rendered inside `Frame`, which provides the context. `CreatorLayout`
  // itself is outside it and would read the default.
  const { isMobile } = useCreatorBreakpoint();
  // In a narrow frame the list of runs takes the canvas's place until a run is chosen.
  if (isMobile && isInRuns && !execution) return null;
  const runLinks = execution ? listPanels(`executions/${execution}/`) : [];
  // In the runs view without a chosen run the list is empty, and the navigation is left out.
  const links = isInRuns ? runLinks : EDITOR_LINKS;
  return (
    <div className={styles.canvas}>
      <RoutePlaceholder
        title={isInRuns ? `Run ${execution ?? "not selected"}` : "Native workflow builder"}
        description={workflow.name}
        actions={links.length > 0 && <RouteLinks label="Canvas routes" links={links} />}
      />
    </div>
  );
}

/** The frame of every screen of a workflow, over its canvas. */
export function CreatorLayout({ workflow }: { workflow: CreatorWorkflow }) {
  const { id = "new" } = useParams();
  const isNew = id === "new";
  const isInRuns = useIsInRuns();
  // A new workflow keeps the templates in both views, but the zoom controls belong to the editor.
  // The overlay covers only a first publishing that is under way.
  return (
    <Frame
      topLeft={<CreatorBar workflow={workflow} />}
      topCenter={workflow.isSaved && <WorkflowViews />}
      topRight={<CreatorActions key={id} workflow={workflow} />}
      bottom={
        (isNew || !isInRuns) && (
          <div className={styles.floating}>
            {!isInRuns && <span>Zoom controls</span>}
            {isNew && <span>Templates</span>}
          </div>
        )
      }
      overlay={
        workflow.isFirstTimePublish &&
        workflow.isPublishing && (
          <div className={styles.overlay}>
            <Loader size="lg" />
          </div>
        )
      }
    >
      <Canvas workflow={workflow} />
      <Outlet />
    </Frame>
  );
}
