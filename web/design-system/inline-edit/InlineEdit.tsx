import { isEqual } from "es-toolkit";
import {
  type CSSProperties,
  type KeyboardEvent,
  type ReactNode,
  type RefObject,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { Edit } from "@/icons/lib/Edit";
import { Button } from "../button/Button";
import type { ButtonSize } from "../button/button.types";
import { classNames } from "../class-names";
import { InlineActions } from "../inline-actions/InlineActions";
import styles from "./InlineEdit.module.css";
import { InlineEditor, type RenderEdit } from "./InlineEditor";

interface InlineEditProps<Value> {
  value: Value;
  /**
   * Called when the value has been edited, with the one that the edit began with: `value` may have changed since.
   * Returning or resolving to false, or rejecting, refuses the edit.
   */
  onSave?: (value: Value, opened: Value) => unknown;
  /** Also called when an edited `draft` turns out to change nothing. */
  onCancel?: () => void;
  /** Gets the edited value, and the one that the edit began with, when the editor unmounts before it was left. */
  onInterrupt?: (value: Value, opened: Value) => void;
  /** Input that couldn't be saved. The editor starts with it. */
  draft?: { value: Value; opened: Value };
  renderView: (view: { value: Value }) => ReactNode;
  renderEdit: RenderEdit<Value>;
  /** Whether the button beside the value offers to edit it or to select another. */
  variant?: "edit" | "select";
  /** Off for a view that shows by itself that it can be edited. */
  showEditButton?: boolean;
  /** After the edit button. */
  customActions?: ReactNode;
  editActionButtonSize?: ButtonSize;
  showActionButtons?: boolean;
  disableSave?: boolean;
  autoSubmitOnOutsideClick?: boolean;
  autoSaveOnChange?: boolean;
  /** What doesn't count as outside, such as the list of a picker. */
  ignoredRefs?: RefObject<Element | null>[];
  /** Where the buttons are placed. */
  customRootRef?: RefObject<HTMLElement | null>;
  onEditModeChange?: (isEditing: boolean) => void;
  id?: string;
  className?: string;
  style?: CSSProperties;
  "data-testid"?: string;
}

const VARIANTS = {
  edit: { icon: Edit, label: "Edit" },
  select: { icon: ChevronDown, label: "Select" },
};

async function isAccepted(answer: unknown): Promise<boolean> {
  try {
    return (await answer) !== false;
  } catch {
    return false;
  }
}

/** A value that is edited in place. */
export function InlineEdit<Value>({
  value,
  onSave,
  onCancel,
  onInterrupt,
  draft,
  renderView,
  renderEdit,
  variant = "edit",
  showEditButton = true,
  customActions,
  editActionButtonSize = "xs",
  showActionButtons = true,
  disableSave = false,
  autoSubmitOnOutsideClick = false,
  autoSaveOnChange = false,
  ignoredRefs,
  customRootRef,
  onEditModeChange,
  className,
  ...box
}: InlineEditProps<Value>) {
  const [isEditing, setIsEditing] = useState(false);
  const [isHovered, setIsHovered] = useState(false);
  const [editedValue, setEditedValue] = useState(value);
  // An editor can change the value and save it in one go.
  const edited = useRef(value);
  const latest = useLatest({ value, isEditing });
  const viewRef = useRef<HTMLDivElement>(null);
  const isFocusWanted = useRef(false);

  const setEdited = (newValue: Value) => {
    edited.current = newValue;
    setEditedValue(newValue);
  };
  const opened = useRef(value);
  const hasInput = () => latest.current.isEditing && !isEqual(edited.current, opened.current);
  const lastValue = useRef(value);
  const followProps = useEffectEvent(() => {
    const isSame = isEqual(value, lastValue.current);
    lastValue.current = value;
    if (hasInput()) return;
    // A save may be refused once the editor is open again.
    if (draft && isEditing) begin(draft);
    else if (!isSame) begin({ value, opened: value });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: these are what it follows.
  useLayoutEffect(() => followProps(), [value, draft]);
  useUnmountEffect(() => hasInput() && onInterrupt?.(edited.current, opened.current));

  // Restore the focus that was lost when the editor unmounted.
  useLayoutEffect(() => {
    if (!isEditing && isFocusWanted.current) viewRef.current?.focus({ preventScroll: true });
    isFocusWanted.current = false;
  }, [isEditing]);

  function begin(edit: { value: Value; opened: Value }) {
    opened.current = edit.opened;
    setEdited(edit.value);
  }

  function start() {
    // An accepted value may be on its way.
    begin(draft ?? { value: edited.current, opened: edited.current });
    setIsEditing(true);
    onEditModeChange?.(true);
  }

  function leave(hasFocus: boolean) {
    isFocusWanted.current = hasFocus;
    setIsEditing(false);
    setIsHovered(false);
    onEditModeChange?.(false);
  }

  async function report(newValue: Value) {
    if (await isAccepted(onSave?.(newValue, opened.current))) return;
    if (!latest.current.isEditing) setEdited(latest.current.value);
  }

  function save(hasFocus = true) {
    // After a save from asynchronous code, the closing editor takes the restored focus for a click outside.
    if (!latest.current.isEditing) return;
    if (hasInput() && !isEqual(edited.current, value)) void report(edited.current);
    else {
      setEdited(value);
      if (draft) onCancel?.();
    }
    leave(hasFocus);
  }

  function cancel() {
    setEdited(value);
    onCancel?.();
    leave(true);
  }

  function change(newValue: Value) {
    setEdited(newValue);
    if (autoSaveOnChange && !isEqual(newValue, value)) save();
  }

  function handleViewKeyDown(event: KeyboardEvent) {
    if (event.key !== "Enter" && event.key !== " ") return;
    // The page would scroll.
    event.preventDefault();
    start();
  }

  const { icon, label } = VARIANTS[variant];
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for parts of a form.
    <div {...box} role="group" className={classNames(styles["inline-edit"], className)}>
      {isEditing ? (
        <InlineEditor
          value={editedValue}
          onChange={change}
          onSave={save}
          onCancel={cancel}
          savesOutside={autoSubmitOnOutsideClick}
          {...{ renderEdit, showActionButtons, disableSave, ignoredRefs, customRootRef }}
        />
      ) : (
        <InlineActions
          onHoverChange={setIsHovered}
          customRootRef={customRootRef}
          actions={
            showEditButton && (
              <>
                {/* Tab has stopped at the value, which does the same. */}
                <Button
                  kind="plain"
                  size={editActionButtonSize}
                  icon={icon}
                  aria-label={label}
                  tabIndex={-1}
                  onClick={start}
                />
                {customActions}
              </>
            )
          }
        >
          {/* biome-ignore lint/a11y/useSemanticElements: the value can be any content. */}
          <div
            ref={viewRef}
            role="button"
            tabIndex={0}
            data-editable=""
            className={styles["inline-edit__view--wrapper"]}
            onClick={start}
            onKeyDown={handleViewKeyDown}
          >
            <div className={classNames(styles["inline-edit__view"], isHovered && styles["inline-edit__view--hovered"])}>
              {renderView({ value: editedValue })}
            </div>
          </div>
        </InlineActions>
      )}
    </div>
  );
}
