/*
 * Shows an event's products as rows in one bordered list: thumbnail, title, price and an
 * add-to-cart control. It parses the event just as the carousel does and takes its handlers from
 * the same useProductCard hook, so a press has the same effect in either layout. A row has no
 * option picker, which is why the option chosen during parsing stands for the product in both the
 * link and the cart press.
 */
import styled from "@emotion/styled";
import { focusRing } from "../../elements/buttons";
import { Column } from "../../elements/layout";
import { WidgetImage } from "../../elements/WidgetImage";
import { clampLines, NEW_TAB } from "../../home/view-parts";
import { CardSubtitle, CardTitle, cardSurface } from "../card-parts";
import { AddToCartControl } from "./AddToCartControl";
import type { ProductCardsProps, ProductProps } from "./ProductCardsCarousel";
import { getPriceTexts } from "./ProductPrice";
import { parseProductCards } from "./product-card-model";
import { useProductCard } from "./use-product-card";

const List = styled.ul(({ theme }) => ({ ...cardSurface(theme), margin: 0, padding: 0, listStyle: "none" }));

/**
 * The divider hangs on a row that follows another row, so the first has no line above it. Links
 * take the row's colour and are underlined on hover.
 */
const Item = styled.li(({ theme }) => ({
  display: "flex",
  alignItems: "center",
  gap: 10,
  padding: 10,
  "& + &": { borderTop: `1px solid ${theme.colors.divider}` },
  a: { color: "inherit", textDecoration: "none", "&:hover": { textDecoration: "underline" }, ...focusRing(theme, -1) },
}));

/**
 * "flex: none" keeps a long title from squeezing the image, and "cover" crops a picture that isn't
 * square instead of stretching it.
 */
const Thumbnail = styled.div(({ theme }) => ({
  position: "relative",
  flex: "none",
  overflow: "hidden",
  borderRadius: theme.borderRadius.md,
  background: theme.colors.surfaceVariant,
  img: { width: 48, height: 48, objectFit: "cover" },
}));

const Title = styled(CardTitle)(clampLines(2));

function ProductListItem({ event, card, disabled }: ProductProps) {
  const { title, imageUrl, selectedOptionId } = card;
  const { urlButton, actionButton, isAdded, confirmationKey, pending, ...product } = useProductCard({ event, ...card });
  // Without a chosen option the card's own prices apply. Undefined leaves out the whole price
  // line.
  const prices = getPriceTexts(card);
  // The title is a link if the card has a URL button and plain text otherwise. The browser follows
  // the href by itself; the click handler just reports the view. The control's aria label adds the
  // title to the button text, as several rows may carry the same text.
  return (
    <Item>
      <Thumbnail>
        <WidgetImage src={imageUrl} draggable={false} />
      </Thumbnail>
      <Column style={{ flex: 1 }}>
        <Title>
          {urlButton ? (
            <a href={urlButton.value} {...NEW_TAB} onClick={() => product.handleViewProduct({ selectedOptionId })}>
              {title}
            </a>
          ) : (
            title
          )}
        </Title>
        {prices && (
          <CardSubtitle>
            {prices.isFrom && "From "}
            {prices.price} {prices.oldPrice && <s>{prices.oldPrice}</s>}
          </CardSubtitle>
        )}
      </Column>
      {actionButton && (
        <AddToCartControl
          {...{ disabled, isAdded, confirmationKey, pending, ...product.quantityCounter }}
          appearance="outlined"
          label={actionButton.text}
          ariaLabel={`${actionButton.text} ${title}`}
          productTitle={title}
          onPress={() => product.handleActionButtonClick({ selectedOptionId })}
        />
      )}
    </Item>
  );
}

export function ProductList({ event, areChatInteractionButtonsActive }: ProductCardsProps) {
  const cards = parseProductCards(event);
  // Returning null keeps an empty bordered box from being drawn.
  if (cards.length === 0) return null;
  return (
    <List>
      {cards.map((card, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a message may show one product twice.
        <ProductListItem key={index} event={event} card={card} disabled={areChatInteractionButtonsActive === false} />
      ))}
    </List>
  );
}
