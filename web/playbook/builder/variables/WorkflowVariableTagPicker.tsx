/*
 * Offers a button that opens the tree of values and inserts the picked one as a pill. It has to be
 * rendered inside a Lexical composer, whose editor it changes. The popover is rendered in a
 * portal, away from the field's own elements, so its content carries an attribute by which the
 * field can tell that the focus is still with its picker.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { HISTORY_PUSH_TAG } from "lexical";
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Popover } from "@/design-system/popover/Popover";
import { $getInsertionPoint } from "@/design-system/rich-text/text-form";
import { Add } from "@/icons/lib/Add";
import type { VariableSource } from "@/services/skill-builder/variable-source";
import { scrollTagIntoView } from "./register-tag-editing";
import { $createVariableTag } from "./VariableTagNode";
import { type PickedValue, WorkflowVariablePickerDropdown } from "./WorkflowVariablePickerDropdown";

/**
 * Both the wrapper around the tree and the selector in isInVariablePicker use this name, so they
 * cannot drift apart.
 */
const POPOVER = "data-configure-task-variable-picker-popover";

/** Whether the focus went to the picker, which belongs to its field. */
export const isInVariablePicker = (target: EventTarget | null): boolean =>
  target instanceof Element && target.closest(`[${POPOVER}]`) !== null;

interface WorkflowVariableTagPickerProps {
  sources: readonly VariableSource[];
  singleLine: boolean;
  /**
   * The insertion does not call this itself, as it hands the focus back to the field, where the
   * editing goes on.
   */
  onClose?: () => void;
}

/** Inserts a reference into the field around it. */
export function WorkflowVariableTagPicker({ sources, singleLine, onClose }: WorkflowVariableTagPickerProps) {
  const [editor] = useLexicalComposerContext();
  const [isOpen, setIsOpen] = useState(false);
  const [isByKeyboard, setIsByKeyboard] = useState(false);

  function insert({ path, leafLabel, valueType, sourceLabel, pathInSource }: PickedValue): void {
    // The history tag makes the insertion an undo step of its own, so undoing it does not take
    // away text typed just before.
    editor.update(
      () => {
        const tag = $createVariableTag({
          variableId: path,
          label: leafLabel,
          valueType,
          tooltip: { sourceLabel, pathInSource },
        });
        $getInsertionPoint().insertNodes([tag]);
        if (singleLine) scrollTagIntoView(editor, tag.getKey());
      },
      { tag: HISTORY_PUSH_TAG },
    );
    setIsOpen(false);
    editor.focus();
  }

  return (
    <Popover
      isVisible={isOpen}
      onOpen={(event) => {
        // A click made with Enter or Space has a detail of 0, one made with the mouse at least 1.
        // Only the former moves the focus into the picker.
        setIsByKeyboard(event instanceof MouseEvent && event.detail === 0);
        setIsOpen(true);
      }}
      onClose={() => {
        setIsOpen(false);
        onClose?.();
      }}
      // A click leaves the caret in the field.
      disableInitialFocus={!isByKeyboard}
      returnFocus={false}
      placement="bottom-start"
      floatingStrategy="fixed"
      portal
      ariaLabel="Insert variable"
      triggerRenderer={
        <Button
          size="xs"
          icon={Add}
          aria-label="Insert variable"
          aria-haspopup="listbox"
          aria-expanded={isOpen}
          tooltipContent={isOpen ? undefined : "Insert variable"}
          tooltipProps={{ portal: true }}
          onMouseDown={(event) => event.preventDefault()}
        />
      }
    >
      <div {...{ [POPOVER]: "" }}>
        <WorkflowVariablePickerDropdown sources={sources} onSelect={insert} />
      </div>
    </Popover>
  );
}
