/*
 * Turns the rich cards of an event into the product model that the carousel, the list and the
 * lightbox share, and offers lookups on it. parseProductCards drops whatever can't be shown as a
 * product, so consumers can rely on a title, an image URL and a known kind of options. The options
 * are a union on their kind: "select" carries addons and no choices, the others carry a list.
 */
import type { RichButton, RichCardData, WidgetEvent } from "../../store/records.types";
import { resolveHref } from "../../text/link-rules";

export interface Prices {
  price?: number | string;
  oldPrice?: number | string;
  currency?: string;
}

export interface ProductOption extends Prices {
  id: string;
  label: string;
  color?: string;
  imageUrl?: string;
  thumbnailUrl?: string;
}

interface ProductAddons {
  moreItems: boolean;
  priceRange: { from: string; to?: string; currency: string } | null;
}

type ProductOptions =
  { kind: "tags" | "swatch" | "images"; options: ProductOption[] } | { kind: "select"; addons: ProductAddons };

export interface ProductCardModel extends Prices {
  title: string;
  optionLabel?: string;
  options: ProductOptions;
  selectedOptionId?: string;
  imageUrl: string;
  productId: string;
  buttons: RichButton[];
}

function parseOptions({
  viewType: kind,
  options = [],
  addons = [],
}: NonNullable<RichCardData["ecommerce"]>): ProductOptions | null {
  // A select card lists no options of its own. Its price range needs both a start and a currency,
  // else it is null; the ends become strings, so 10 and "10" compare as equal later.
  if (kind === "select") {
    const { rangeFrom, rangeTo, currency } = addons.find(({ addonType }) => addonType === "price_range") ?? {};
    const priceRange =
      rangeFrom !== undefined && currency
        ? { from: String(rangeFrom), ...(rangeTo !== undefined && { to: String(rangeTo) }), currency }
        : null;
    return { kind, addons: { moreItems: addons.some(({ addonType }) => addonType === "more_items"), priceRange } };
  }
  // A view type outside the known kinds yields null, and with it the whole card is dropped.
  if (kind !== "tags" && kind !== "swatch" && kind !== "images") return null;
  return {
    kind,
    options: options.map(({ optionId: id, label, price, oldPrice, currency, color, imageUrl, imageThumbnailUrl }) => ({
      ...{ id, label, price, oldPrice, currency },
      ...(kind === "swatch" && { color }),
      ...(kind === "images" && { imageUrl, thumbnailUrl: imageThumbnailUrl }),
    })),
  };
}

/**
 * Lets callers treat a select card as one with no choices, without checking the kind themselves.
 */
export const listChoices = (options: ProductOptions): ProductOption[] =>
  options.kind === "select" ? [] : options.options;

/** The card, its image and the lightbox all link to a URL button's value. */
function keepSafe(button: RichButton): RichButton[] {
  if (button.type !== "url") return [button];
  // The button is replaced by a copy with the resolved address. One that doesn't resolve
  // disappears from the card, so no link is drawn for it.
  const value = resolveHref(button.value);
  return value ? [{ ...button, value }] : [];
}

export function parseProductCard({ title, image, buttons = [], ecommerce }: RichCardData): ProductCardModel | null {
  const options = ecommerce && parseOptions(ecommerce);
  if (!ecommerce || !options || !title || !image?.url) return null;
  const choices = listChoices(options);
  const flaggedId = ecommerce.options?.find(({ selected }) => selected)?.optionId;
  // The flagged option wins, else the first. With options A and B and B flagged, the card starts
  // with B's id and prices; with no flag it starts with A. A select card has no choices, so its id
  // and prices stay undefined.
  const selected = choices.find(({ id }) => id === flaggedId) ?? choices[0];
  return {
    title,
    price: selected?.price,
    oldPrice: selected?.oldPrice,
    currency: selected?.currency,
    optionLabel: ecommerce.label,
    options,
    selectedOptionId: selected?.id,
    imageUrl: image.url,
    productId: ecommerce.productId,
    buttons: buttons.flatMap(keepSafe),
  };
}

/**
 * A card that parses to null adds nothing to the list, and an event without cards gives an empty
 * one.
 */
export const parseProductCards = ({ properties }: WidgetEvent): ProductCardModel[] =>
  properties.cards?.flatMap((card) => parseProductCard(card) ?? []) ?? [];

export function findProductButtons(buttons: RichButton[]) {
  const find = (wanted: RichButton["type"]) => buttons.find(({ type }) => type === wanted);
  const [addToCartButton, openExternalButton] = [find("add_to_cart"), find("open_external")];
  // If a card has both buttons, opening the external page takes precedence over adding to the
  // cart.
  return {
    urlButton: find("url"),
    galleryButton: find("show_gallery"),
    addToCartButton,
    openExternalButton,
    actionButton: openExternalButton ?? addToCartButton,
  };
}

/**
 * The event id is part of the key, so the same product in two messages is tracked separately.
 */
export const productCardKey = (eventId: string, productId: string) => `${eventId}:${productId}`;
