/*
 * Draws one product: a photo with a magnifier, the title, a choice of options, and a footer with
 * the price and one button. The selected option is the card's only state. Picture and price are
 * derived from it on each render, and every callback receives it, so the caller learns which
 * option a press was about. What the model leaves out decides the layout: without a link the photo
 * is plain, and without prices or buttons the footer shrinks.
 */
import styled from "@emotion/styled";
import { useState } from "react";
import { ZoomIn } from "@/icons/lib/ZoomIn";
import { focusRing, IconButton } from "../../elements/buttons";
import { fromAppIcon } from "../../elements/icons/create-icon";
import { ChevronDownIcon } from "../../elements/icons/widget-icons";
import { WidgetImage } from "../../elements/WidgetImage";
import { clampLines, NEW_TAB } from "../../home/view-parts";
import { CARD_WIDTH, CardSubtitle, CardTitle, cardButtonStyles, cardSurface } from "../card-parts";
import { AddToCartControl, type AddToCartControlProps } from "./AddToCartControl";
import { getPriceTexts, ProductPrice } from "./ProductPrice";
import { findProductButtons, listChoices, type ProductCardModel } from "./product-card-model";
import type { ProductChoice } from "./use-product-card";

const MagnifierIcon = fromAppIcon(ZoomIn, 20);

/**
 * The full height lets cards in a row match the tallest, and `Details` takes up the spare room, so
 * the footers line up at the bottom.
 */
const Card = styled.div(({ theme }) => ({
  ...cardSurface(theme),
  display: "flex",
  flexDirection: "column",
  width: CARD_WIDTH,
  height: "100%",
  padding: 6,
}));

const Photo = styled.div(({ theme }) => ({
  position: "relative",
  height: 164,
  overflow: "hidden",
  borderRadius: 11,
  background: theme.colors.surfaceVariant,
  a: { display: "block", height: "100%", borderRadius: "inherit", ...focusRing(theme, -2) },
  img: { width: "100%", height: "100%", objectFit: "cover" },
}));

const Magnifier = styled.div(({ theme }) => ({
  position: "absolute",
  top: 6,
  insetInlineEnd: 6,
  display: "flex",
  borderRadius: "50%",
  background: theme.colors.surface,
  boxShadow: theme.boxShadow.md,
}));

const Details = styled.div<{ compact: boolean }>(({ compact }) => ({
  display: "flex",
  flex: 1,
  flexDirection: "column",
  gap: compact ? 4 : 6,
  padding: "10px 8px",
}));

const Title = styled(CardTitle)(clampLines(2));

/**
 * `appearance: "none"` removes the browser's own arrow, and the icon is laid over the select
 * instead. It lets clicks through, and the 28px of padding keep the text clear of it: 18px of icon
 * and 6px of inset make 24px.
 */
const Choice = styled.label(({ theme }) => ({
  position: "relative",
  display: "flex",
  alignItems: "center",
  gap: 8,
  color: theme.colors.secondaryTextColor,
  select: {
    flex: 1,
    minWidth: 0,
    height: 32,
    paddingInline: "10px 28px",
    border: `1px solid ${theme.colors.border}`,
    borderRadius: theme.borderRadius.md,
    appearance: "none",
    background: theme.colors.surface,
    color: theme.colors.primaryTextColor,
    font: "inherit",
    textOverflow: "ellipsis",
    "&:disabled": { opacity: 0.6 },
    ...focusRing(theme, 0),
  },
  svg: { position: "absolute", insetInlineEnd: 6, pointerEvents: "none" },
}));

/**
 * A price or button that stands alone fills the row.
 */
const Footer = styled.div({
  display: "flex",
  alignItems: "center",
  gap: 8,
  padding: 2,
  "& > :first-of-type:not(:only-child)": { paddingInlineStart: 6 },
  "& > :only-child": { flex: 1 },
});

/**
 * Beside a price the link takes the neutral look and at most 60% of the row. Alone it is the
 * card's main action.
 */
const UrlButton = styled.a<{ hasPrice: boolean }>(({ theme, hasPrice }) => ({
  ...cardButtonStyles({ theme, variant: hasPrice ? "default" : "primary", compact: true }),
  maxWidth: hasPrice ? "60%" : undefined,
}));

/**
 * The omitted props are filled in by the card itself, from the action button, the title and the
 * current choice. The rest goes to the control as it is.
 */
interface ProductCardProps extends Omit<AddToCartControlProps, "label" | "productTitle" | "onPress"> {
  card: ProductCardModel;
  onImageClick: (choice: ProductChoice) => void;
  onUrlButtonClick: (choice: ProductChoice) => void;
  onMagnifyingGlassClick: (imageUrl: string, choice: ProductChoice) => void;
  onActionButtonClick: (choice: ProductChoice) => void;
}

export function ProductCard({
  card,
  onImageClick,
  onUrlButtonClick,
  onMagnifyingGlassClick,
  onActionButtonClick,
  ...control
}: ProductCardProps) {
  const { title, options, optionLabel } = card;
  // The model's option is read on the first render. From then on the select decides.
  const [selectedOptionId, setSelectedOptionId] = useState(card.selectedOptionId);
  const choice = { selectedOptionId };
  const choices = listChoices(options);
  // Is `undefined` when nothing is selected or the id isn't among the choices. Picture and price
  // then come from the card itself.
  const chosen = choices.find(({ id }) => id === selectedOptionId);
  const prices = getPriceTexts(card, chosen);
  const imageUrl = chosen?.imageUrl ?? card.imageUrl;
  // Such a card shows its select even with a single choice, but disabled, with an additional "More
  // options" entry whose empty value matches a missing selection.
  const hasMoreItems = options.kind === "select" && options.addons.moreItems;
  // With both buttons present, the action button gets the footer and the URL button's address
  // still serves the photo.
  const { urlButton, actionButton } = findProductButtons(card.buttons);
  // Shared by the photo and the footer's link. The label joins the button's text and the title, so
  // "View" on "Fern" is read out as "View Fern" and links of several cards can be told apart.
  const link = urlButton && { href: urlButton.value, "aria-label": `${urlButton.text} ${title}`, ...NEW_TAB };
  const image = <WidgetImage src={imageUrl} alt={title} draggable={false} data-testid="product-card-image" />;

  // The number of choices sets the middle part. None shows nothing, one shows a line such as
  // "Size: Small" if both texts exist, and two or more show the select.
  return (
    <Card data-testid="product-card">
      <Photo>
        {link ? (
          <a {...link} href={link.href} onClick={() => onImageClick(choice)}>
            {image}
          </a>
        ) : (
          image
        )}
        <Magnifier>
          <IconButton aria-label={`Enlarge image — ${title}`} onClick={() => onMagnifyingGlassClick(imageUrl, choice)}>
            <MagnifierIcon />
          </IconButton>
        </Magnifier>
      </Photo>
      <Details compact={options.kind === "images"}>
        <Title>{title}</Title>
        {choices.length === 1 && optionLabel && choices[0]?.label && (
          <CardSubtitle>{`${optionLabel}: ${choices[0].label}`}</CardSubtitle>
        )}
        {(hasMoreItems || choices.length > 1) && (
          <Choice>
            {optionLabel}
            <select
              aria-label={optionLabel || title}
              value={selectedOptionId ?? ""}
              disabled={hasMoreItems}
              onChange={(event) => setSelectedOptionId(event.target.value)}
            >
              {hasMoreItems && <option value="">More options</option>}
              {choices.map(({ id, label }) => (
                <option key={id} value={id}>
                  {label}
                </option>
              ))}
            </select>
            <ChevronDownIcon size={18} />
          </Choice>
        )}
      </Details>
      <Footer>
        {prices && <ProductPrice {...prices} />}
        {actionButton ? (
          <AddToCartControl
            {...control}
            label={actionButton.text}
            productTitle={title}
            onPress={() => onActionButtonClick(choice)}
          />
        ) : (
          link && (
            <UrlButton
              {...link}
              hasPrice={Boolean(prices)}
              data-testid="product-card-url-button"
              onClick={() => onUrlButtonClick(choice)}
            >
              {urlButton.text}
            </UrlButton>
          )
        )}
      </Footer>
    </Card>
  );
}
