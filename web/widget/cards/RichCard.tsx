/*
 * Draws one carousel card: image, text and buttons, of which at most three show at first when the
 * parent handles "Show more". Buttons are numbered first, then optionally flattened, mapped to
 * element props and cut. The number travels as the key through the button list, and comes back
 * with a press as the index for `onButtonClick`.
 */
import styled from "@emotion/styled";
import type { ComponentType, CSSProperties, MouseEvent, ReactNode } from "react";
import { Text } from "../elements/layout";
import { useLocalize } from "../store/store-context";
import { TextLink } from "../text/links";
import { linkChildren } from "../text/render-markup";
import { flattenButtons, mapCardButtons, type PreparedCard } from "./card-buttons";
import { CARD_WIDTH, CardImage, CardSubtitle, CardText, CardTitle, cardSurface } from "./card-parts";
import { ShowMoreButtonList } from "./ShowMoreButtonList";

const VISIBLE_BUTTONS = 3;
const SHORT_TITLE_LENGTH = 40;

const Card = styled.div(({ theme }) => ({
  ...cardSurface(theme),
  display: "flex",
  flexDirection: "column",
  width: CARD_WIDTH,
  height: "100%",
}));

/**
 * Takes up the spare height, so the buttons sit at the bottom of a card that is stretched.
 */
const Spacer = styled.div({ flex: 1 });

export interface RichCardProps {
  card: PreparedCard;
  flattenActionButtons?: boolean;
  isGuarded?: boolean;
  /** The index is the button's in `card`. */
  onButtonClick?: (index: number, event: MouseEvent) => void;
  /**
   * Its presence also turns on the cutting and the compact buttons; without it every button shows.
   */
  onShowMoreButtonClick?: () => void;
  TitleComponent?: ComponentType<{ style: CSSProperties; children: ReactNode }>;
  onImageLoad?: () => void;
}

/** A card of a carousel. */
export function RichCard({
  card,
  flattenActionButtons = false,
  isGuarded,
  onButtonClick,
  onShowMoreButtonClick,
  TitleComponent = CardTitle,
  onImageLoad,
}: RichCardProps) {
  const localize = useLocalize();
  // Numbered before flattening, which drops cancel buttons: of [cancel, A], A keeps key "1" and
  // reports 1, its place in `card`.
  const keyed = (card.buttons ?? []).map((button, index) => ({ ...button, key: String(index) }));
  const {
    title,
    subtitle,
    image,
    buttons = [],
  } = mapCardButtons({
    ...card,
    buttons: flattenActionButtons ? flattenButtons(keyed) : keyed,
  });
  const copyValue = buttons.find(({ type }) => type === "copy")?.value;
  const isCut = onShowMoreButtonClick !== undefined && buttons.length > VISIBLE_BUTTONS;
  // The added button has no key, so the list reports its position, the number 3. A real button
  // reports a string, so even one with key "3" is not taken for it under `===`. Three buttons are
  // shown as they are; four become three and this one.
  const shown = isCut
    ? [...buttons.slice(0, VISIBLE_BUTTONS), { text: localize("show_more"), showMore: true }]
    : buttons;

  return (
    <Card>
      {image && <CardImage image={image} onLoad={onImageLoad} />}
      {(title || subtitle) && (
        <CardText>
          {copyValue && <Text ellipsis>{copyValue}</Text>}
          {title && (
            <TitleComponent style={{ fontSize: subtitle || title.length > SHORT_TITLE_LENGTH ? 14 : 16 }}>
              {linkChildren(title, TextLink)}
            </TitleComponent>
          )}
          {subtitle && <CardSubtitle>{linkChildren(subtitle, TextLink)}</CardSubtitle>}
        </CardText>
      )}
      {shown.length > 0 && (
        <>
          <Spacer style={{ minHeight: title || subtitle ? 0 : 8 }} />
          <ShowMoreButtonList
            buttons={shown}
            compact={onShowMoreButtonClick !== undefined}
            isGuarded={isGuarded}
            onButtonClick={(event, key) =>
              isCut && key === VISIBLE_BUTTONS ? onShowMoreButtonClick() : onButtonClick?.(Number(key), event)
            }
          />
        </>
      )}
    </Card>
  );
}
