/*
 * Draws a greeting's card and routes what happens inside it. Button and quick reply clicks go
 * through `press`, which also decides whether the click may reach the bubble around the card.
 * Image events either fit the frame directly or set flags in the minimized view that an entrance
 * is waiting for.
 */
import { type MouseEvent, useEffect } from "react";
import { handleRichButton, reportGreetingPress } from "../../cards/handle-rich-button";
import { RichMessageCard } from "../../cards/RichMessageCard";
import { quintaroChatId } from "../../store/ids";
import type { RichButton } from "../../store/records.types";
import { useWidgetSelector, useWidgetStore } from "../../store/store-context";
import { updateMinimizedView } from "../minimized-state";
import { greetingContentState } from "./greeting-rules";

const IMAGE_SETTLED = { greetingImageRendered: true, greetingImageLoading: false };

interface GreetingContentProps {
  eventId: string;
  disableTransitions: boolean;
  allowRoundedBottom: boolean;
}

export function GreetingContent({ eventId, disableTransitions, allowRoundedBottom }: GreetingContentProps) {
  const store = useWidgetStore();
  // The displayed event is a copy, which never compares equal: follow what it is made of.
  useWidgetSelector(() => store.getEvent(quintaroChatId, eventId));
  const greetingImageError = useWidgetSelector(() => store.getView("minimized")?.greetingImageError);
  const { event, isExitIntent, pageUrl } = greetingContentState(store, eventId);

  useEffect(() => {
    if (isExitIntent) store.emit("resize-to-theme-size");
  }, [store, isExitIntent]);

  // Asks for the full frame first and for the fit to the content second.
  function fitToContent() {
    store.emit("resize-to-theme-size");
    store.emit("resize-to-dimensions");
  }

  // With no button, as for a reply index that finds nothing, the click is still stopped and
  // nothing is handled. Card buttons pass `true` for `isFromGreeting`, quick replies `false`.
  function press(button: RichButton | undefined, click: MouseEvent, isFromGreeting: boolean) {
    // A click anywhere else on the greeting opens the chat, and so does an invitation's button.
    if (!button?.invitation) click.stopPropagation();
    if (button) handleRichButton(store, eventId, button, isFromGreeting);
  }

  // A missing event gives an empty object, so the card gets undefined fields instead of the read
  // throwing.
  const { text, card, quickReplies } = event?.properties ?? {};
  // When an image loads, a greeting without transitions has no entrance to resize after it, so it
  // fits the frame itself. With transitions it only settles the flags, and the entrance resizes
  // once the greeting is shown.
  return (
    <RichMessageCard
      {...{ card, quickReplies, pageUrl, allowRoundedBottom }}
      textMessage={text}
      areChatInteractionButtonsActive
      isGreetingWithoutThread
      hasImageError={greetingImageError}
      onButtonClick={(button, click) => press(button, click, true)}
      onCodeCopied={(button) => reportGreetingPress(store, eventId, button)}
      onSelectQuickReply={(index, click) => press(quickReplies?.[index], click, false)}
      onImageLoad={() => (disableTransitions ? fitToContent() : updateMinimizedView(store, IMAGE_SETTLED))}
      onImageError={() => {
        // A failed image counts as settled too. Otherwise an entrance would stay hidden until its
        // timeout of 3000 ms.
        updateMinimizedView(store, { ...IMAGE_SETTLED, greetingImageError: true });
        fitToContent();
      }}
    />
  );
}
