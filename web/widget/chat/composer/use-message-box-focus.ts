import { type FocusEvent, type RefObject, useEffect } from "react";
import { useDraft } from "@/design-system/focus/drafts";
import { isWaiting } from "@/design-system/focus/waiting-field";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { useAutoFocus } from "../../elements/AutoFocusScope";
import { quintaroChatId } from "../../store/ids";
import { useApplicationState, useIsPreview, useWidgetStore } from "../../store/store-context";

/** Gives the message box the focus that nothing else has. Attach both handlers, by which others know that it is in use. */
export function useMessageBoxFocus(inputRef: RefObject<HTMLTextAreaElement | null>) {
  const store = useWidgetStore();
  const isPreview = useIsPreview();
  const mobile = useApplicationState("mobile");
  const hasAutoFocus = useAutoFocus();
  // After the chat, a press leaves an empty field, as on the form that is to replace it.
  const getDraft = () =>
    inputRef.current?.value || !store.getChat(quintaroChatId)?.properties.ended ? inputRef.current : undefined;
  useDraft(getDraft, undefined, { isEnabled: !isPreview && !mobile });

  useMountEffect(() => {
    // The form or button that the field replaces may have taken the focus with it.
    const isFocusLost = !isPreview && document.hasFocus() && (isWaiting() || document.activeElement === document.body);
    const input = inputRef.current;
    if (!input || mobile || !(hasAutoFocus || isFocusLost)) return;
    input.focus({ preventScroll: true });
    input.setSelectionRange(input.value.length, input.value.length);
  });

  useEffect(() => {
    if (isPreview || mobile) return;
    const focus = () => inputRef.current?.focus({ preventScroll: true });
    /** Keys that nothing else would get, because the control that had the focus is gone, belong to the message. */
    function catchKeys({ key, ctrlKey, metaKey, target }: KeyboardEvent) {
      const isUnclaimed =
        target === document.body || (target instanceof Element && target.role === "grid" && key !== " ");
      if (isUnclaimed && key.length === 1 && !ctrlKey && !metaKey) focus();
    }
    document.addEventListener("keydown", catchKeys);
    const stopFollowing = store.on("focus_message_box", focus);
    return () => {
      document.removeEventListener("keydown", catchKeys);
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
