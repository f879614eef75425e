/*
 * Turns a card's raw prices into display texts and draws them in a size that fits the card.
 * getPriceTexts picks the amounts and the currency; ProductPrice then renders the result, stepping
 * the font down until the text no longer overflows.
 */
import styled from "@emotion/styled";
import { useLayoutEffect, useRef, useState } from "react";
import { formatMoney } from "@/foundation/format/format-money";
import type { Prices, ProductCardModel } from "./product-card-model";

const SIZES = [18, 16, 14, 12, 10];

export interface PriceTexts {
  price: string;
  oldPrice?: string;
  isFrom?: boolean;
}

/**
 * A missing or non-numeric amount gives undefined, which callers take as nothing to show; "19.90"
 * is formatted as 19.9.
 */
function format(amount: Prices["price"], currency: string): string | undefined {
  return amount && Number.isFinite(Number(amount)) ? formatMoney(Number(amount), currency) : undefined;
}

/** The prices of the chosen option, else the card's. Undefined when there is none to show. */
export function getPriceTexts(
  card: Prices & Pick<ProductCardModel, "options">,
  chosen: Prices = card,
): PriceTexts | undefined {
  const range = card.options.kind === "select" ? card.options.addons.priceRange : null;
  const currency = range?.currency ?? chosen.currency ?? card.currency ?? "USD";
  const price = format(range ? range.from : chosen.price, currency);
  if (!price) return undefined;
  // A range from "10" to "25" reads as a "from" price, while "10" to "10" or a missing end shows
  // the plain amount.
  return range
    ? { price, isFrom: range.to !== undefined && range.to !== range.from }
    : { price, oldPrice: format(chosen.oldPrice, currency) };
}

const Block = styled.div(({ theme }) => ({
  flex: 1,
  minWidth: 0,
  whiteSpace: "nowrap",
  "s, small": { display: "block", color: theme.colors.secondaryTextColor, lineHeight: "14px" },
}));

const Amount = styled.div({ overflow: "hidden", textOverflow: "ellipsis", fontWeight: 700 });

function FittedPrice({ price, oldPrice, isFrom }: PriceTexts) {
  const ref = useRef<HTMLDivElement>(null);
  // With an old price below it, the amount starts one size down, at 16.
  const [step, setStep] = useState(oldPrice ? 1 : 0);
  // Measuring in a layout effect lets the shrinking finish before the browser paints. Each
  // overflow moves one step on, and at 10 the ellipsis takes over.
  useLayoutEffect(() => {
    const amount = ref.current;
    if (amount && amount.scrollWidth > amount.clientWidth && step < SIZES.length - 1) setStep(step + 1);
  }, [step]);
  const fontSize = SIZES[step] ?? 0;
  // At 16 the old price gets 12; at 10 the result would be 8, so the floor of 9 applies.
  const smallSize = Math.max(9, Math.round(fontSize * 0.75));
  return (
    <Block>
      {isFrom && <small style={{ fontSize: 12 }}>From</small>}
      <Amount ref={ref} style={{ fontSize, lineHeight: `${fontSize + 4}px` }}>
        {price}
      </Amount>
      {oldPrice && <s style={{ fontSize: smallSize }}>{oldPrice}</s>}
    </Block>
  );
}

/** A price in the largest text size that fits. */
export function ProductPrice(texts: PriceTexts) {
  // The size only ever steps down, so a new key remounts the component and a shorter price can
  // start large again.
  return <FittedPrice key={`${texts.price} ${Boolean(texts.oldPrice)}`} {...texts} />;
}
