/*
 * Holds the elements that `NativeCreator` puts on its routes: dialogs built on `CreatorModal` and
 * side panels built on `InspectorPanel`. Those two get their closing handlers from the navigation
 * hooks, so a screen only supplies its title and content.
 */
import type { ReactNode } from "react";
import { useParams } from "react-router";
import { Modal } from "@/design-system/modal/Modal";
import { Text } from "@/design-system/text/Text";
import { RoutePlaceholder } from "@/routing/placeholder/RoutePlaceholder";
import { useCloseCreatorInspector, useCloseCreatorModal } from "../use-creator-navigation";
import { useIsInRuns } from "./CreatorBar";
import { CreatorSidebar } from "./CreatorSidebar";
import { RightPanel } from "./FramePanel";

export function CreatorModal({ title }: { title: string }) {
  // The hook is called during rendering, as hooks must be, and what it returns is the handler.
  return (
    <Modal title={title} onClose={useCloseCreatorModal()}>
      <Text>Placeholder</Text>
    </Modal>
  );
}

export function DeleteWorkflow({ version }: { version?: "draft" }) {
  // Both routes share this dialog; the version changes only the title.
  return <CreatorModal title={version === "draft" ? "Discard draft" : "Delete workflow"} />;
}

export function InspectorPanel({ title, children }: { title: string; children: ReactNode }) {
  return (
    <RightPanel animated>
      <CreatorSidebar variant="card" title={title} onClose={useCloseCreatorInspector()}>
        {children}
      </CreatorSidebar>
    </RightPanel>
  );
}

export function RunDetails() {
  const { execution } = useParams();
  return (
    <InspectorPanel title="Run details">
      <RoutePlaceholder title="Execution details" description={execution} />
    </InspectorPanel>
  );
}

export function WorkflowDetails() {
  return (
    <InspectorPanel title="Details">
      <RoutePlaceholder title="Workflow details" />
    </InspectorPanel>
  );
}

/**
 * Mounted both below the workflow and below a run, with the same content.
 */
export function WorkflowManifest() {
  return (
    <InspectorPanel title="Manifest">
      <RoutePlaceholder title="Workflow manifest" />
    </InspectorPanel>
  );
}

export function WorkflowElement() {
  const { kind, reference } = useParams();
  // This screen also serves both places, so the title depends on the view. `element/task/example`
  // is described as `task/example`.
  return (
    <InspectorPanel title="Element">
      <RoutePlaceholder title={useIsInRuns() ? "Execution element" : "Element"} description={`${kind}/${reference}`} />
    </InspectorPanel>
  );
}
