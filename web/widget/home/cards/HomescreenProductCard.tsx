/*
 * Shows a product with photo, prices, an optional tag and a link to its page. The URL has to pass
 * `safeLink` before there is a link at all, and in the preview a click on it is stopped.
 */
import styled from "@emotion/styled";
import { safeLink } from "@/foundation/links/safe-link";
import { WidgetActionLink } from "../../elements/buttons";
import type { HomescreenProduct } from "../../store/config.types";
import { useIsPreview, useLocalize } from "../../store/store-context";
import { Card, clampLines, MutedText, NEW_TAB } from "../view-parts";

/**
 * Maps each tag to a colour name of the theme. The tag itself also serves as the translation key,
 * so a new one needs an entry here and a text.
 */
const TAG_COLORS = {
  bestseller: "decorOne",
  new: "decorTwo",
  sale: "decorThree",
  best_price: "decorFour",
  hot_drop: "decorFive",
} as const;

/**
 * The text is inset by 4px while photo and tag keep to the outer padding. The automatic top margin
 * pushes the link to the bottom when the card is stretched taller than its content.
 */
const Product = styled(Card)({
  position: "relative",
  gap: 4,
  padding: 8,
  "> :not(img, [data-tag])": { marginInline: 4 },
  "> a": { width: "auto", marginTop: "auto", marginBottom: 4 },
});

const Photo = styled.img(({ theme }) => ({
  width: "100%",
  height: 132,
  marginBottom: 4,
  borderRadius: 10,
  background: theme.colors.surfaceVariant,
  objectFit: "cover",
}));

/**
 * Positioned against the card: 16px is its padding of 8 and another 8 into the photo.
 */
const Tag = styled.span<{ tag: keyof typeof TAG_COLORS }>(({ tag, theme }) => ({
  position: "absolute",
  top: 16,
  insetInlineStart: 16,
  padding: "2px 8px",
  borderRadius: 10,
  background: theme.colors[TAG_COLORS[tag]],
  fontWeight: 600,
  ...theme.typography.caption,
}));

const Prices = styled.div(({ theme }) => ({
  display: "flex",
  gap: 6,
  fontWeight: 700,
  s: { color: theme.colors.secondaryTextColor, fontWeight: 400 },
}));

/**
 * With just an old price, that price stands alone and struck through. Without either, the whole
 * row is left out.
 */
const ProductPrices = ({ price, oldPrice }: { price?: string; oldPrice?: string }) =>
  (price || oldPrice) && (
    <Prices>
      {price}
      {oldPrice && <s>{oldPrice}</s>}
    </Prices>
  );

const Title = styled.h2({ ...clampLines(2), marginBlock: 0, font: "inherit", fontWeight: 500 });

const Description = styled(MutedText)({ ...clampLines(3), marginBottom: 6, fontSize: 13, lineHeight: "18px" });

export function HomescreenProductCard({ card, headingLevel }: { card: HomescreenProduct; headingLevel: 2 | 3 }) {
  const localize = useLocalize();
  const isPreview = useIsPreview();
  // Without a usable link the product is still shown, but has no button.
  const href = safeLink(card.productUrl);
  // The visible label is the same on each card, so the accessible name adds the title to tell the
  // links apart for a screen reader.
  return (
    <Product>
      <Photo src={card.imageUrl} alt="" />
      <ProductPrices price={card.currentPrice} oldPrice={card.oldPrice} />
      {card.tag && (
        <Tag data-tag tag={card.tag}>
          {localize(card.tag)}
        </Tag>
      )}
      <Title as={`h${headingLevel}`}>{card.title}</Title>
      <Description>{card.description}</Description>
      {href && (
        <WidgetActionLink
          href={href}
          {...NEW_TAB}
          aria-label={`${localize("show")} ${card.title}`}
          onClick={(event) => isPreview && event.preventDefault()}
        >
          {localize("show")}
        </WidgetActionLink>
      )}
    </Product>
  );
}
