/*
 * Draws the cards of one event as a carousel and reports presses on their buttons. The parent
 * component works out which buttons are disabled and holds the one flag that unfolds the further
 * buttons of all cards. Each item prepares its buttons for `RichCard`, which reports a press by
 * index, and the item passes the matching button on with the event's id. Buttons are identified by
 * their position throughout, so lists derived from `card.buttons` must keep its order and length.
 */
import { type MouseEvent, useState } from "react";
import type { RichButton, RichCardData, WidgetEvent } from "../../store/records.types";
import { type ButtonConditions, isButtonDisabled, withTarget } from "../card-buttons";
import { usePressGuard } from "../card-parts";
import { RichCard, type RichCardProps } from "../RichCard";
import { MessageCarousel, type MessageLayoutProps } from "./MessageCarousel";

export interface ActionButtonPress {
  button: RichButton;
  /** The id of the event that holds the button. */
  event: string;
  browserEvent: MouseEvent;
}

interface SharedProps extends Pick<RichCardProps, "flattenActionButtons" | "onImageLoad"> {
  pageUrl?: string;
  onActionButtonClick: (press: ActionButtonPress) => void;
}

interface RichCardCarouselItemProps extends SharedProps, Pick<RichCardProps, "onShowMoreButtonClick"> {
  card: RichCardData;
  eventId: string;
  /**
   * Positions in `card.buttons`: `[0, 2]` disables the first and the third.
   */
  disabledButtons: number[];
}

function RichCardCarouselItem({
  card,
  eventId,
  disabledButtons,
  pageUrl = "",
  onActionButtonClick,
  ...props
}: RichCardCarouselItemProps) {
  // Every card has a guard of its own, so a press on one doesn't hold up the others.
  const [isGuarded, guard] = usePressGuard();
  // Copies for display, with the target and the disabled state filled in. `press` reports the
  // button as the event holds it.
  const buttons = card.buttons?.map((button, index) => ({
    ...withTarget(button, pageUrl),
    disabled: disabledButtons.includes(index),
  }));
  function press(index: number, browserEvent: MouseEvent) {
    const button = card.buttons?.[index];
    // The guard stops the callback but not the browser, which would still follow a link on the
    // second click.
    if (isGuarded) browserEvent.preventDefault();
    else if (button) guard(() => onActionButtonClick({ button, event: eventId, browserEvent }));
  }
  return (
    <div>
      <RichCard {...props} card={{ ...card, buttons }} isGuarded={isGuarded} onButtonClick={press} />
    </div>
  );
}

interface RichCardCarouselProps extends SharedProps, MessageLayoutProps {
  event: WidgetEvent;
  conditions: ButtonConditions;
}

export function RichCardCarousel({ event, conditions, mobile, rtl, ...props }: RichCardCarouselProps) {
  // The cards are equally tall, so they all show their further buttons at once.
  const [showsAllButtons, setShowsAllButtons] = useState(false);
  return (
    <MessageCarousel mobile={mobile} rtl={rtl}>
      {event.properties.cards?.map((card, position) => (
        <RichCardCarouselItem
          // biome-ignore lint/suspicious/noArrayIndexKey: cards have no id, and never change their order.
          key={position}
          {...props}
          card={card}
          eventId={event.id}
          disabledButtons={(card.buttons ?? []).flatMap((button, index) =>
            isButtonDisabled(button, conditions) ? index : [],
          )}
          onShowMoreButtonClick={showsAllButtons ? undefined : () => setShowsAllButtons(true)}
        />
      ))}
    </MessageCarousel>
  );
}
