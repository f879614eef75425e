/*
 * Edits one button of the message: its text and, on a card, its style, type and value. It keeps no
 * draft, so each change replaces the whole button in the form at the given index, and Done merely
 * closes the panel. Picking a style or type moves the focus on, so that the keyboard user can
 * continue with the next field.
 */
import { useRef } from "react";
import { flushSync } from "react-dom";
import { Button } from "@/design-system/button/Button";
import { Flex } from "@/design-system/flex/Flex";
import { goOnToField } from "@/design-system/focus/go-on-to-field";
import { Input } from "@/design-system/input/Input";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import type { PickerOption } from "@/design-system/picker/picker.types";
import type { GreetingButton } from "@/services/configuration/greetings/greetings.types";
import { MessageLimits } from "../form/editor-messages";
import {
  buttonActionCatalogue,
  buttonRoleOptions,
  buttonValueLabels,
  hasOwnValue,
  withButtonText,
  withButtonType,
} from "./buttons";
import styles from "./MessageEditor.module.css";
import { useMessagePart } from "./use-message-part";

interface ButtonEditorPanelProps {
  button: GreetingButton;
  /**
   * Must be the button's current position in the message, because both setButton and the check for
   * another copy button rely on it.
   */
  index: number;
  errors: { text?: string; value?: string };
  onClose: () => void;
}

/**
 * Built once, outside the component, since the roles don't depend on the button. The same body
 * serves the list and the selected item, so both show the swatch.
 */
const ROLE_OPTIONS = buttonRoleOptions.map(({ role, name }): PickerOption => {
  const body = (
    <Flex key={role} gap="var(--spacing-2)">
      <span className={styles.swatch} data-role={role} />
      {name}
    </Flex>
  );
  return { key: role, name, customElement: { listItemBody: body, selectedItemBody: body } };
});

export function ButtonEditorPanel({ button, index, errors, onClose }: ButtonEditorPanelProps) {
  const { type: messageType, buttons, setButton } = useMessagePart();
  const valueRef = useRef<HTMLInputElement>(null);
  // Holds the button as it was when the text field last got the focus. It is a ref because
  // changing it needs no render.
  const beforeTyping = useRef(button);
  const isCard = messageType === "card";
  // The button itself is left out. If button 0 copies, its own panel still offers that type, while
  // the panel of button 1 shows it disabled, so a second copy button can't be chosen here.
  const hasOtherCopyButton = buttons.some(({ type }, at) => type === "copy" && at !== index);
  const typeOptions = buttonActionCatalogue.map(({ type, title, description, icon }) => ({
    key: type,
    name: title,
    secondaryText: description,
    icon,
    disabled: type === "copy" && hasOtherCopyButton,
  }));

  return (
    <div className={styles.panel}>
      {isCard && button.type !== "copy" && (
        <KeyPicker
          id="select-button-style"
          labelText="Button style"
          searchMode="never"
          options={ROLE_OPTIONS}
          selectedKey={button.role ?? "default"}
          onChange={(role) => {
            // The spread keeps the text, type and value, as setButton takes a complete button.
            setButton(index, { ...button, role: role as GreetingButton["role"] });
            goOnToField();
          }}
        />
      )}
      {isCard && (
        <KeyPicker
          labelText="Button type"
          searchMode="never"
          options={typeOptions}
          selectedKey={button.type}
          onChange={(type) => {
            // Whether the value field exists depends on the type. flushSync renders the new type
            // at once, so that valueRef already points to that field on the next line. With an
            // ordinary update it would still be null after a change from a type that has no value.
            flushSync(() => setButton(index, withButtonType(button, type as GreetingButton["type"])));
            goOnToField(valueRef.current);
          }}
        />
      )}
      <Input
        autoFocus
        id="button-title"
        labelText="Button text"
        addMarginBottom={false}
        maxLength={MessageLimits.BUTTON_TEXT}
        value={button.text}
        error={Boolean(errors.text)}
        errorMessage={errors.text}
        onChange={({ target }) => setButton(index, withButtonText(button, target.value, beforeTyping.current))}
        onFocus={({ target }) => {
          // Taken on focus and not on each key press, so that withButtonText can compare with the
          // button from before this round of typing, not with a half-typed one.
          beforeTyping.current = button;
          // There is little room to add words to those that are there.
          target.select();
        }}
      />
      {isCard && hasOwnValue(button.type) && (
        <Input
          ref={valueRef}
          id="button-value"
          labelText={buttonValueLabels[button.type ?? "message"]}
          addMarginBottom={false}
          value={button.value}
          error={Boolean(errors.value)}
          errorMessage={errors.value}
          onChange={({ target }) => setButton(index, { ...button, value: target.value })}
        />
      )}
      <Button kind="primary" size="sm" className={styles.panel__done} onClick={onClose}>
        Done
      </Button>
    </div>
  );
}
