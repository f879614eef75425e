import { type FocusEvent, type RefObject, useEffect } from "react";
import { isFocusFree } from "@/design-system/focus/focus-return";
import { messageBoxes } from "@/design-system/focus/typing";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { useAutoFocus } from "../../elements/AutoFocusScope";
import { useApplicationState, useIsPreview, useWidgetStore } from "../../store/store-context";

/** Gives the message box the focus that nothing else has. Attach both handlers, by which others know that it is in use. */
export function useMessageBoxFocus(inputRef: RefObject<HTMLTextAreaElement | null>) {
  const store = useWidgetStore();
  const isPreview = useIsPreview();
  const mobile = useApplicationState("mobile");
  const hasAutoFocus = useAutoFocus();

  useMountEffect(() => {
    // The form or button that the field replaces may have taken the focus with it.
    const isFocusLost = !isPreview && document.hasFocus() && isFocusFree();
    const input = inputRef.current;
    if (!input || mobile || !(hasAutoFocus || isFocusLost)) return;
    input.focus({ preventScroll: true });
    input.setSelectionRange(input.value.length, input.value.length);
  });

  useEffect(() => {
    if (isPreview || mobile) return;
    const focus = () => inputRef.current?.focus({ preventScroll: true });
    messageBoxes.push(focus);
    const stopFollowing = store.on("focus_message_box", focus);
    return () => {
      messageBoxes.splice(messageBoxes.indexOf(focus), 1);
      stopFollowing();
    };
  }, [store, inputRef, isPreview, mobile]);

  useEffect(() => () => void store.setApplicationState({ isMessageBoxFocused: false }), [store]);
  return {
    onFocus: () => store.setApplicationState({ isMessageBoxFocused: true }),
    // While another window or the host page is in use, the field remains the one to return to.
    onBlur: ({ currentTarget }: FocusEvent) =>
      store.setApplicationState({ isMessageBoxFocused: document.activeElement === currentTarget }),
  };
}
