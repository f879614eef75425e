/*
 * Draws a rich event as product cards, a carousel or one framed card. The store supplies the
 * layout flags and whether the buttons of the event's thread still act, and these are worked out
 * once for all three shapes. Presses on a carousel or a single card go up through
 * `onActionButtonClick`, while products take neither that callback nor the shared props.
 */
import styled from "@emotion/styled";
import { cardSurface } from "../../cards/card-parts";
import { type ActionButtonPress, RichCardCarousel } from "../../cards/carousel/RichCardCarousel";
import { reportGreetingPress } from "../../cards/handle-rich-button";
import { ProductCardsCarousel } from "../../cards/products/ProductCardsCarousel";
import { ProductList } from "../../cards/products/ProductList";
import { RichMessageCard } from "../../cards/RichMessageCard";
import { areThreadButtonsActive, getCurrentChatId, isGreetingWithoutThread } from "../../store/conditions";
import type { WidgetEvent } from "../../store/records.types";
import { useWidgetSelector, useWidgetStore } from "../../store/store-context";

const Frame = styled.div(({ theme }) => ({ ...cardSurface(theme), width: 264, maxWidth: "100%" }));

interface RichMessagePartProps {
  event: WidgetEvent;
  onActionButtonClick: (press: ActionButtonPress) => void;
  onImageLoad?: () => void;
}

/** A card, a carousel of cards, or products. */
export function RichMessagePart({ event, onActionButtonClick, onImageLoad }: RichMessagePartProps) {
  const store = useWidgetStore();
  // `mobile` and `rtl` end up in `layout`, which goes to the two carousels only. The `store`
  // inside the selector is its own parameter; the outer one serves the copy report below.
  const { areChatInteractionButtonsActive, pageUrl, ...layout } = useWidgetSelector((store) => {
    const { mobile, rtl, embedded, page } = store.getApplicationState();
    // Asked for the event's own thread, so cards of different threads in one chat can differ in
    // whether their buttons act.
    const isActive = areThreadButtonsActive(store, getCurrentChatId(store), event.thread);
    // On the chat page, a link that opened in place would end the chat.
    return { mobile, rtl, pageUrl: embedded ? page.url : "", areChatInteractionButtonsActive: isActive };
  });
  const conditions = { areChatInteractionButtonsActive, isGreetingWithoutThread: isGreetingWithoutThread(event) };
  // A greeting that has started a chat can't be dismissed any more, and no longer calls for action.
  const flattenActionButtons = Boolean(event.properties.invitation) && !conditions.isGreetingWithoutThread;
  // An event without an invitation has `flattenActionButtons` false, whatever its thread.
  const shared = { pageUrl, flattenActionButtons, onImageLoad };

  if (event.type === "product_cards") {
    const products = { event, areChatInteractionButtonsActive };
    return event.properties.layout === "list" ? (
      <ProductList {...products} />
    ) : (
      <ProductCardsCarousel {...products} {...layout} />
    );
  }
  if (event.type === "carousel")
    return <RichCardCarousel {...shared} {...layout} {...{ event, conditions, onActionButtonClick }} />;
  // The card calls back with just the button, so the event's id is added here. Copying a code is
  // reported for invitations alone; on other cards `onCodeCopied` does nothing.
  return (
    <Frame>
      <RichMessageCard
        {...shared}
        {...conditions}
        card={event.properties.card}
        onButtonClick={(button, browserEvent) => onActionButtonClick({ button, event: event.id, browserEvent })}
        onCodeCopied={(button) => event.properties.invitation && reportGreetingPress(store, event.id, button)}
      />
    </Frame>
  );
}
