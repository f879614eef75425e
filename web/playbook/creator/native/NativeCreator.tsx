/*
 * Loads the workflow once and maps the rest of the URL to the creator's screens. `CreatorLayout`
 * stays mounted around them all, and `RunsLayout` nests within it for the runs.
 */
import { Route, Routes } from "react-router";
import { Loader } from "@/design-system/loader/Loader";
import { CreatorLayout } from "./CreatorLayout";
import {
  CreatorModal,
  DeleteWorkflow,
  RunDetails,
  WorkflowDetails,
  WorkflowElement,
  WorkflowManifest,
} from "./creator-screens";
import { useCreatorWorkflow } from "./creator-workflow";
import styles from "./native-creator.module.css";
import { RunsLayout } from "./RunsLayout";

/** The page's own workflow creator, for a route that ends in a splat. */
export function NativeCreator() {
  // Called above `Routes`, so the screens share one result; the `id` comes from the parent route.
  const workflow = useCreatorWorkflow();
  // Only loading ends here, since the hook throws when the workflow can't be loaded.
  if (!workflow)
    return (
      <div className={styles.overlay}>
        <Loader size="lg" />
      </div>
    );
  // The paths are relative to the parent route's splat. `executions/r1/details` renders
  // `CreatorLayout`, `RunsLayout` and `RunDetails`, one in the other's outlet. An index route with
  // a null element shows just the layouts around it.
  return (
    <Routes>
      <Route element={<CreatorLayout workflow={workflow} />}>
        <Route index element={null} />
        <Route path="execute" element={<CreatorModal title="Run workflow" />} />
        <Route path="publish" element={<CreatorModal title="Publish workflow" />} />
        <Route path="import" element={<CreatorModal title="Import workflow" />} />
        <Route path="delete" element={<DeleteWorkflow />} />
        <Route path="discard-draft" element={<DeleteWorkflow version="draft" />} />
        <Route path="details" element={<WorkflowDetails />} />
        <Route path="manifest" element={<WorkflowManifest />} />
        <Route path="element/:kind/:reference" element={<WorkflowElement />} />
        <Route path="executions" element={<RunsLayout />}>
          <Route index element={null} />
          <Route path=":execution">
            <Route index element={null} />
            <Route path="details" element={<RunDetails />} />
            <Route path="manifest" element={<WorkflowManifest />} />
            <Route path="element/:kind/:reference" element={<WorkflowElement />} />
          </Route>
        </Route>
      </Route>
    </Routes>
  );
}
