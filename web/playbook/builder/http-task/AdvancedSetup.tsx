/*
 * Keeps the optional parts of an HTTP request behind an expand button and, once opened, shows them
 * as three tabs. The edits go to the shared draft, while error texts and blur handling come from
 * the `field` function that the parent passes in. The section opens by a click or as soon as the
 * draft has advanced content, and no path closes it again.
 */
import { useRef, useState } from "react";
import { ExpandButton } from "@/design-system/expand-button/ExpandButton";
import { useFocusRecovery } from "@/design-system/focus/focus-recovery";
import { getTabbable } from "@/design-system/focus/tabbable";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import type { VariableSource } from "@/services/skill-builder/variable-source";
import { VariableTagEditor } from "../variables/VariableTagEditor";
import { useHttpTaskDraft } from "./HttpTaskDraftProvider";
import styles from "./http-task.module.css";
import { hasAdvancedContent, hasBody } from "./http-task-draft";
import { KeyValueRows } from "./KeyValueRows";
import type { HttpTaskValidator } from "./use-http-task-validator";

interface AdvancedSetupProps {
  variableSources: readonly VariableSource[];
  field: HttpTaskValidator["field"];
}

/** The parameters, headers and body of the request. Once open it stays so. */
export function AdvancedSetup({ variableSources, field }: AdvancedSetupProps) {
  const task = useHttpTaskDraft();
  const { draft } = task;
  const [isOpen, setIsOpen] = useState(false);
  const [chosenTab, setChosenTab] = useState("parameters");
  // Setting state during render makes React render again at once, before the collapsed button is
  // shown. The check of `isOpen` keeps this from looping.
  if (!isOpen && hasAdvancedContent(draft)) setIsOpen(true);
  const section = useRef<HTMLElement>(null);
  // Opening takes away the button that was clicked, so focus needs a new place: the first tabbable
  // element of the section. The fallback is a function because the ref is still null while the
  // section is closed.
  const focusKeeper = useFocusRecovery({ trigger: isOpen, getFallback: () => getTabbable(section.current)[0] });

  function open(): void {
    setIsOpen(true);
    // An empty list gets one blank row to type in, and existing rows are left as they are. Opening
    // by itself, as above, adds none.
    if (draft.params.length === 0) task.addParamRow();
    if (draft.headers.length === 0) task.addHeaderRow();
  }

  if (!isOpen)
    return (
      <ExpandButton expanded={false} className={styles.expand} onFocus={focusKeeper.onFocus} onClick={open}>
        Advanced setup
      </ExpandButton>
    );

  const canHaveBody = hasBody(draft);
  // Derived instead of stored, so the user's choice isn't lost. If "body" is chosen and the method
  // changes to one without a body, the parameters show; when a body is possible again, so does the
  // body tab.
  const tab = chosenTab === "body" && !canHaveBody ? "parameters" : chosenTab;
  const body = field("body");
  return (
    <section ref={section} aria-label="Advanced setup section" className={styles.advanced}>
      <SegmentedControl
        size="sm"
        fullWidth
        aria-label="Parts of the request"
        currentId={tab}
        onButtonClick={setChosenTab}
        buttons={[
          { id: "parameters", label: "Parameters" },
          { id: "headers", label: "Headers" },
          { id: "body", label: "Body", disabled: !canHaveBody },
        ]}
      />
      {/* What is hidden keeps its undo history. */}
      <div hidden={tab !== "parameters"}>
        <KeyValueRows
          list="params"
          rows={draft.params}
          variableSources={variableSources}
          field={field}
          onAdd={task.addParamRow}
          onRemove={task.removeParamRow}
          onChangeKey={task.updateParamRowKey}
          onChangeValue={task.updateParamRowValue}
        />
      </div>
      <div hidden={tab !== "headers"}>
        <KeyValueRows
          list="headers"
          rows={draft.headers}
          variableSources={variableSources}
          field={field}
          onAdd={task.addHeaderRow}
          onRemove={task.removeHeaderRow}
          onChangeKey={task.updateHeaderRowKey}
          onChangeValue={task.updateHeaderRowValue}
        />
      </div>
      <div hidden={tab !== "body"}>
        <VariableTagEditor
          namespace="configure-task-body"
          ariaLabel="Body"
          placeholder="Insert request body"
          lineNumbers
          minimumLineCount={3}
          variableSources={variableSources}
          value={draft.body}
          errorMessage={body.error}
          onChange={task.setBody}
          onBlur={body.onBlur}
        />
      </div>
    </section>
  );
}
