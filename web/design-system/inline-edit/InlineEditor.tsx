/*
 * Wraps an editor that the caller renders and decides when its edit is saved or cancelled. The
 * value stays with the caller: renderEdit gets it with its onChange, and nothing is stored here.
 * Enter, the Save button and the editor's own triggerSave call onSave without an argument, whereas
 * a click or focus that lands outside calls onSave(false). Escape and the Cancel button call
 * onCancel. The buttons float in a portal, so they are listed as inside separately from the
 * container.
 */
import { autoUpdate, offset, shift, useFloating } from "@floating-ui/react";
import { type KeyboardEvent, type ReactNode, type RefObject, useRef } from "react";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { useClickOutside } from "@/foundation/react/use-click-outside";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { Check } from "@/icons/lib/Check";
import { Close } from "@/icons/lib/Close";
import { Button } from "../button/Button";
import { FloatingPortal } from "../floating/FloatingPortal";
import { placeCaretAtEnd } from "../focus/focus-move";
import { useFocusOutside } from "../focus/use-focus-outside";
import styles from "./InlineEdit.module.css";

export type RenderEdit<Value> = (editor: {
  value: Value;
  onChange: (value: Value) => void;
  triggerSave: () => void;
}) => ReactNode;

interface InlineEditorProps<Value> {
  value: Value;
  onChange: (value: Value) => void;
  /** `hasFocus`: the editor still had focus. */
  onSave: (hasFocus?: boolean) => void;
  onCancel: () => void;
  renderEdit: RenderEdit<Value>;
  showActionButtons: boolean;
  disableSave: boolean;
  /**
   * When false, clicking or tabbing away does nothing, and the edit goes on until a key, a button
   * or the editor itself ends it.
   */
  savesOutside: boolean;
  /**
   * Elements that belong to the edit but lie elsewhere in the DOM, such as a picker's list; using
   * them doesn't count as leaving.
   */
  ignoredRefs?: RefObject<Element | null>[];
  customRootRef?: RefObject<HTMLElement | null>;
}

const NONE: RefObject<Element | null>[] = [];

export function InlineEditor<Value>({
  value,
  onChange,
  onSave,
  onCancel,
  renderEdit,
  showActionButtons,
  disableSave,
  savesOutside,
  ignoredRefs = NONE,
  customRootRef,
}: InlineEditorProps<Value>) {
  const containerRef = useRef<HTMLDivElement>(null);
  const { refs, floatingStyles } = useFloating({
    placement: "bottom-end",
    middleware: [offset(4), shift({ padding: 8 })],
    whileElementsMounted: autoUpdate,
  });

  // The editor must have taken the focus by the time this mounts; if nothing inside has it, the
  // query finds no element to place a caret in.
  useMountEffect(() => placeCaretAtEnd(containerRef.current?.querySelector(":focus")));

  const inside = [containerRef, refs.floating, ...ignoredRefs];
  useClickOutside(
    inside,
    () => {
      // Some editors commit the last input only on blur.
      const focused = document.activeElement;
      // The blur must precede onSave, because its handlers run synchronously and may still pass a
      // last change to onChange.
      if (focused instanceof HTMLElement && containerRef.current?.contains(focused)) focused.blur();
      onSave(false);
    },
    savesOutside,
  );
  useFocusOutside({ elementRef: inside, onFocusOutside: () => savesOutside && onSave(false) });

  function handleKeyDown(event: KeyboardEvent) {
    // Keep application shortcuts from firing while the user types here.
    event.stopPropagation();
    // Enter that confirms a composed character must not save, and a key that a control inside has
    // already handled must not end the edit as well.
    if (isComposing(event) || event.defaultPrevented) return;
    if (event.key === "Escape") {
      // A dialog around the editor must stay open.
      event.preventDefault();
      return onCancel();
    }
    // Enter on a button or link has to press it. React bubbles keys from the portal too, so
    // without this check Enter on Cancel would save.
    const isOnButton = event.target instanceof Element && event.target.closest("button, a[href], [role=button]");
    if (event.key !== "Enter" || event.shiftKey || isOnButton) return;
    event.preventDefault();
    onSave();
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the keys come from the editor inside.
    <div
      ref={(element) => {
        // One element serves both as the boundary for clicks and focus and as the anchor of the
        // floating buttons.
        containerRef.current = element;
        refs.setReference(element);
      }}
      onKeyDown={handleKeyDown}
    >
      {renderEdit({ value, onChange, triggerSave: () => onSave() })}
      {showActionButtons && (
        <FloatingPortal root={customRootRef?.current}>
          <div ref={refs.setFloating} className={styles["inline-edit__actions"]} style={floatingStyles}>
            <Button
              kind="plain"
              size="xs"
              icon={Check}
              aria-label="Save"
              disabled={disableSave}
              onClick={() => onSave()}
            />
            <Button kind="plain" size="xs" icon={Close} aria-label="Cancel" onClick={onCancel} />
          </div>
        </FloatingPortal>
      )}
    </div>
  );
}
