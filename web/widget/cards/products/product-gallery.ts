/*
 * Opens the lightbox for a product at once with the images at hand, then swaps in the full gallery
 * if the card has a gallery button and its list arrives in time. The buttons are converted
 * beforehand into a form that carries its own postback, so the lightbox can send it without
 * knowing the card. The store's lightbox state links the two stages: it is read after opening and
 * compared again when the fetch ends.
 */
import { openProductLightbox, replaceProductLightboxImages } from "../../lightbox/lightbox-state";
import { isValidMomentUrl } from "../../moments/open-moment";
import type { LightboxProductButton } from "../../store/application.types";
import { getCurrentChatId } from "../../store/conditions";
import type { RichButton, WidgetEvent } from "../../store/records.types";
import type { WidgetStore } from "../../store/widget-store";
import { findProductButtons, listChoices, type ProductCardModel, productCardKey } from "./product-card-model";
import { buildProductPostback, sendProductCardPostback } from "./product-postbacks";

/** A gallery button's value is the URL of a JSON list of image URLs. */
async function loadGallery(url = ""): Promise<string[]> {
  // A URL that doesn't pass the check is never fetched and counts as an empty gallery.
  if (!isValidMomentUrl(url)) return [];
  const response = await fetch(url, { credentials: "omit" });
  // An error status leaves false here, which the array check below turns into an empty list. A
  // network failure or malformed JSON rejects instead and ends in the caller's warning.
  const images: unknown = response.ok && (await response.json());
  return Array.isArray(images) ? images.filter((image) => typeof image === "string") : [];
}

interface GalleryRequest {
  event: WidgetEvent;
  card: ProductCardModel;
  shownImage: string;
  selectedVariantId?: string;
  /** What the lightbox's add-to-cart button asks for. */
  quantity: number;
}

export function openProductGallery(store: WidgetStore, request: GalleryRequest): void {
  const { event, card, shownImage, selectedVariantId, quantity } = request;
  const { id: eventId, thread } = event;
  const { title, productId, options } = card;
  const { urlButton, actionButton, galleryButton } = findProductButtons(card.buttons);
  const addedKey = productCardKey(eventId, productId);

  // The shared addedKey ties a press in the lightbox to the card's pending state. A button type
  // that has no product payload gets no postback.
  function toLightboxButton(button: RichButton | undefined): LightboxProductButton | null {
    if (!button) return null;
    const payload = buildProductPostback(button, productId, selectedVariantId, quantity);
    const { type, value, text: label } = button;
    return { type, value, label, thread, eventId, addedKey, postback: payload ? { eventId, payload } : undefined };
  }

  // Option images come first, so the visitor can page through the variants. Without any, the shown
  // image stands alone.
  const optionImages = listChoices(options).flatMap(({ imageUrl }) => imageUrl ?? []);
  const images = optionImages.length > 0 ? optionImages : [shownImage];
  // For images a, b, c and b shown, the lightbox starts at 1. An image not in the list gives -1,
  // which is raised to 0.
  const start = Math.max(0, images.indexOf(shownImage));
  openProductLightbox(
    store,
    title,
    images,
    toLightboxButton(urlButton),
    eventId,
    start,
    toLightboxButton(actionButton),
  );
  if (!galleryButton) return;

  if (store.getChat(getCurrentChatId(store))?.active)
    sendProductCardPostback(store, { eventId, button: galleryButton, productId, selectedVariantId });
  // Kept as the store holds it, since the later check compares by identity. If the visitor has
  // closed the lightbox or opened another product by then, the late gallery must not replace those
  // images.
  const opened = store.getApplicationState("lightbox").productImages;
  loadGallery(galleryButton.value).then(
    (gallery) => {
      // Comparing the images also tells two products of one event apart.
      const { sourceEventId, productImages } = store.getApplicationState("lightbox");
      if (sourceEventId === eventId && productImages === opened) replaceProductLightboxImages(store, title, gallery);
    },
    (error) => console.warn("A product's gallery didn't load:", error),
  );
}
