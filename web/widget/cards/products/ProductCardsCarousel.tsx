/*
 * Renders an event's products as a carousel whose cards fade in one after another. The event is
 * parsed into cards, each card gets its state and handlers from useProductCard, and the magnifying
 * glass opens the lightbox with the variant picked on that card. One entry phase, worked out from
 * the event's timestamp and the shared streaming anchor, covers the whole row, so the cards wait,
 * animate or stand still together.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import { useEffect, useState } from "react";
import { useChatScrollContext } from "../../elements/chat-scroll-context";
import { REDUCED_MOTION } from "../../elements/layout";
import type { WidgetEvent } from "../../store/records.types";
import { useWidgetStore } from "../../store/store-context";
import { MessageCarousel, type MessageLayoutProps } from "../carousel/MessageCarousel";
import { ProductCard } from "./ProductCard";
import { type ProductCardModel, parseProductCards } from "./product-card-model";
import { openProductGallery } from "./product-gallery";
import { useProductCard } from "./use-product-card";

const FRESHNESS_LIMIT_MS = 5000;
const STAGGER_MS = 70;

type EntryPhase = "pending" | "animate" | "settled";

/**
 * With no "to" frame, the animation ends at the element's own style, so nothing has to be reset
 * afterwards.
 */
const enter = keyframes({ from: { opacity: 0, translate: "0 4px", scale: "0.96" } });

/**
 * A pending card is hidden by visibility, so it keeps its space and the layout doesn't jump when
 * it appears. The "backwards" fill holds the first frame during the stagger delay; without it a
 * later card would show, vanish and then fade in. Reduced motion drops the animation but not the
 * wait.
 */
const Item = styled.div<{ phase: EntryPhase }>(({ theme, phase }) => ({
  visibility: phase === "pending" ? "hidden" : undefined,
  animation: phase === "animate" ? `${enter} 350ms ${theme.easings.strongEaseOut} backwards` : undefined,
  [REDUCED_MOTION]: { animation: "none" },
}));

/** New products wait until the answer above them has been revealed. */
function useEntryPhase(timestamp: number): EntryPhase {
  const { streamingAnchorNodeSource: anchor, streamStartSequenceSource: streamStarts } = useChatScrollContext();
  // Decided once, on mount. A message 6000 ms old is settled at once, while one 1200 ms old waits
  // if an anchor is set and animates if not.
  const [phase, setPhase] = useState<EntryPhase>(() => {
    if (Date.now() - timestamp >= FRESHNESS_LIMIT_MS) return "settled";
    return anchor.get() ? "pending" : "animate";
  });
  useEffect(() => {
    if (phase !== "pending") return;
    // The anchor may have been cleared between the first render and this effect, so it is read
    // again before subscribing.
    if (!anchor.get()) return setPhase("animate");
    streamStarts.next(streamStarts.get() + 1);
    return anchor.subscribe((node) => node || setPhase("animate"));
  }, [phase, anchor, streamStarts]);
  return phase;
}

export interface ProductProps {
  event: WidgetEvent;
  card: ProductCardModel;
  disabled: boolean;
}

function ProductCarouselCard({ event, card, disabled }: ProductProps) {
  const store = useWidgetStore();
  const { isAdded, confirmationKey, pending, quantityCounter, ...product } = useProductCard({ event, ...card });
  // A counter's postback sets the quantity in the cart, so the lightbox asks for one more than is there.
  const quantity = (quantityCounter.quantity ?? 0) + 1;
  return (
    <ProductCard
      {...{ card, disabled, isAdded, confirmationKey, pending, ...quantityCounter }}
      onImageClick={product.handleViewProduct}
      onUrlButtonClick={product.handleViewProduct}
      onActionButtonClick={product.handleActionButtonClick}
      onMagnifyingGlassClick={(shownImage, { selectedOptionId: selectedVariantId }) =>
        openProductGallery(store, { event, card, shownImage, selectedVariantId, quantity })
      }
    />
  );
}

export interface ProductCardsProps {
  event: WidgetEvent;
  areChatInteractionButtonsActive?: boolean;
}

export function ProductCardsCarousel({
  event,
  areChatInteractionButtonsActive,
  ...layout
}: ProductCardsProps & MessageLayoutProps) {
  const cards = parseProductCards(event);
  // Hooks must run on every render, so this comes before the early return for an event without
  // cards.
  const phase = useEntryPhase(event.timestamp);
  if (cards.length === 0) return null;
  return (
    <MessageCarousel {...layout}>
      {cards.map((card, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a message may show one product twice.
        <Item key={index} phase={phase} style={{ animationDelay: `${index * STAGGER_MS}ms` }}>
          <ProductCarouselCard event={event} card={card} disabled={areChatInteractionButtonsActive === false} />
        </Item>
      ))}
    </MessageCarousel>
  );
}
