import { type ChangeEvent, type KeyboardEvent, type ReactNode, type RefObject, useRef, useState } from "react";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { useUpdateEffect } from "./behavior/effects";

export interface TextComposerControls {
  /** Whether there is something that can be sent. */
  active: boolean;
  inputRef: RefObject<HTMLTextAreaElement | null>;
  value: string;
  maybeSend: () => boolean;
  onButtonClick: () => void;
  onChange: (event: ChangeEvent<HTMLTextAreaElement>) => void;
  onKeyDown: (event: KeyboardEvent<HTMLTextAreaElement>) => void;
}

interface TextComposerProps extends Partial<Pick<TextComposerControls, "onButtonClick" | "onChange" | "onKeyDown">> {
  /** Whether sending is allowed. */
  active?: boolean;
  /** Whether there is something to send beside the text. */
  hasAttachments?: boolean;
  value?: string;
  defaultValue?: string;
  /** For a parent that needs the field too. */
  inputRef?: TextComposerControls["inputRef"];
  onSend: (text: string) => void;
  onValueChange?: (text: string) => void;
  onBeforeSend?: () => void;
  children: (controls: TextComposerControls) => ReactNode;
}

/** Enter sends, unless a modifier asks for a line break or it confirms a composed word. */
export function isSendKey(event: KeyboardEvent): boolean {
  const hasModifier = event.shiftKey || event.altKey || event.ctrlKey || event.metaKey;
  return event.key === "Enter" && !hasModifier && !isComposing(event);
}

/** The behaviour of a text field with a send button; its children render both. */
export function TextComposer({
  active = true,
  hasAttachments = false,
  defaultValue = "",
  children,
  ...props
}: TextComposerProps) {
  const [ownValue, setOwnValue] = useState(defaultValue);
  const ownRef = useRef<HTMLTextAreaElement>(null);
  const inputRef = props.inputRef ?? ownRef;
  const value = props.value ?? ownValue;
  const canSend = active && (hasAttachments || value.trim() !== "");

  useMountEffect(() => {
    const input = inputRef.current;
    if (defaultValue && input?.matches(":focus")) input.setSelectionRange(value.length, value.length);
  });
  useUpdateEffect(() => {
    // Another tab may have sent the text while the visitor works on the host page.
    if (value === "" && document.hasFocus()) inputRef.current?.focus({ preventScroll: true });
  }, [value]);

  function maybeSend(): boolean {
    props.onBeforeSend?.();
    if (!canSend) return false;
    setOwnValue("");
    props.onSend(value.trim());
    return true;
  }

  return children({
    active: canSend,
    inputRef,
    value,
    maybeSend,
    onButtonClick() {
      if (maybeSend()) props.onButtonClick?.();
    },
    onChange(event) {
      setOwnValue(event.target.value);
      props.onValueChange?.(event.target.value);
      props.onChange?.(event);
    },
    onKeyDown(event) {
      if (isSendKey(event)) {
        event.preventDefault();
        maybeSend();
      }
      props.onKeyDown?.(event);
    },
  });
}
