/*
 * Fills the three header slots of the native creator: name and status, the switch between editor
 * and runs, and the actions. What they show follows from the `CreatorWorkflow` passed in, while
 * the current view is read from the URL, so changing the view is a navigation and no local state.
 * `useIsInRuns` is shared with the layout and the screens, which keeps them in agreement on the
 * view.
 */
import { useState } from "react";
import { useLocation, useNavigate, useParams } from "react-router";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { Switch } from "@/design-system/switch/Switch";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { stripBasename } from "@/foundation/links/strip-basename";
import { keepWorkflowSeed } from "@/foundation/paths/creator-location-state";
import { creatorPath, isCreatorExecutionsPath } from "@/foundation/paths/creator-paths";
import { cssVar } from "@/foundation/react/css-var";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { Close } from "@/icons/lib/Close";
import { Edit } from "@/icons/lib/Edit";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { PlayArrow } from "@/icons/lib/PlayArrow";
import { useCreatorNavigation } from "../use-creator-navigation";
import type { CreatorWorkflow } from "./creator-workflow";
import styles from "./native-creator.module.css";

const STATUS_TAGS = {
  published: ["success", "Published"],
  withDraft: ["warning", "Unpublished changes"],
  draft: ["default", "Draft"],
} as const;

/**
 * Goes by the path and not by the `execution` parameter, because the runs view is also open while
 * no run is chosen.
 */
export function useIsInRuns(): boolean {
  return isCreatorExecutionsPath(stripBasename(useLocation().pathname));
}

/**
 * A published workflow gets its dot and tag only for those who can edit it, whereas unpublished
 * changes are shown to everyone. `lastSavedAt` only decides whether "Saved" appears; the time
 * itself isn't shown.
 */
function MetaLine({ status, readonly, canEdit, isSaving, lastSavedAt }: CreatorWorkflow) {
  const [kind, label] = STATUS_TAGS[status];
  return (
    <span className={styles.meta}>
      {readonly && <Tag size="sm">Read only</Tag>}
      {(status === "withDraft" || canEdit) && (
        <>
          {status === "published" && <span role="img" aria-label="Published" className={styles.dot} />}
          <Tag size="sm" kind={kind}>
            {label}
          </Tag>
        </>
      )}
      {(isSaving || lastSavedAt) && (
        <Text size="sm" customColor={cssVar(DesignToken.ContentBasicSecondary)}>
          {isSaving ? "Saving..." : "Saved"}
        </Text>
      )}
    </span>
  );
}

/** The way out, the workflow's name and how it stands. */
export function CreatorBar({ workflow }: { workflow: CreatorWorkflow }) {
  const { exit } = useCreatorNavigation();
  return (
    <>
      <Button kind="plain" size="sm" icon={Close} aria-label="Close" tooltipContent="Close" onClick={exit} />
      <ActionMenu
        options={[]}
        triggerRenderer={
          <Button kind="plain" size="sm" icon={ChevronDown} iconPosition="right">
            {workflow.name}
          </Button>
        }
      />
      <MetaLine {...workflow} />
    </>
  );
}

/** Switches between the editor and the runs. */
export function WorkflowViews() {
  const { id = "new" } = useParams();
  const { pathname, search, state } = useLocation();
  const navigate = useNavigate();
  const { toWorkflow } = useCreatorNavigation();
  // Computed from the URL at each render, so going back in the history also moves the control.
  const current = useIsInRuns() ? "runs" : "editor";

  function choose(view: string): void {
    // Without this, choosing "Runs" while a run is open would leave that run for the bare list.
    if (view === current) return;
    if (view === "editor") {
      toWorkflow(id);
      return;
    }
    // Remembers what is open in the editor as a path below the workflow:
    // `/playbook/w1/element/task/example` gives `element/task/example`, and the editor without a
    // panel gives an empty string.
    const selection = stripBasename(pathname).slice(creatorPath(id).length + 1);
    // The selection travels in the location's state, not in the URL, next to the seed that the
    // current state may hold.
    void navigate(
      { pathname: creatorPath(id, "executions"), search },
      { state: { ...keepWorkflowSeed(state), selection } },
    );
  }

  return (
    <SegmentedControl
      size="sm"
      aria-label="Workflow views"
      currentId={current}
      onButtonClick={choose}
      buttons={[
        { id: "editor", label: "Editor", icon: Edit },
        { id: "runs", label: "Runs", icon: PlayArrow },
      ]}
    />
  );
}

/** What can be done with the whole workflow. */
export function CreatorActions({ workflow }: { workflow: CreatorWorkflow }) {
  const { id } = useParams();
  const { openPublish } = useCreatorNavigation();
  // Publishing takes ownership, the switch only the right to edit. So someone who manages a
  // published workflow of another user sees the switch without the Publish button.
  const { readonly, isFirstTimePublish, isActive, isOwner } = workflow;
  // Read only at mounting. The layout keys this component by the workflow's id, so another
  // workflow starts from its own value.
  const [isOn, setIsOn] = useState(isActive);
  return (
    <>
      <ActionMenu
        options={[]}
        placement="bottom-end"
        triggerRenderer={<Button kind="plain" size="sm" icon={MoreHoriz} aria-label="More workflow actions" />}
      />
      {!readonly && !isFirstTimePublish && (
        <span className={styles.meta}>
          <Switch size="compact" ariaLabel="Skill active" on={isOn} onChange={setIsOn} />
          <Text aria-hidden>Skill active</Text>
        </span>
      )}
      {!readonly && isOwner && (
        <Button kind="primary" size="sm" onClick={() => openPublish(id)}>
          Publish
        </Button>
      )}
    </>
  );
}
