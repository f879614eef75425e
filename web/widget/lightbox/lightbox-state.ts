/*
 * Holds the operations on the lightbox state in the store: opening, switching images, closing and
 * running product actions. Chat and product images are kept in separate fields, and `mode` decides
 * which of them is shown. Patches go through `updateLightboxState`, which merges them into the
 * current state. The state runs from `initializing` or `loading` to `loaded`, then through
 * `closing` to `closed`; the component reports the load and the end of the fade.
 */
import { omitBy } from "es-toolkit";
import { openMoment } from "../moments/open-moment";
import type { LightboxImage, LightboxImages, LightboxProductButton, LightboxState } from "../store/application.types";
import { areThreadButtonsActive, getCurrentChatId } from "../store/conditions";
import { sendRichMessagePostback } from "../store/customer-actions";
import type { WidgetStore } from "../store/widget-store";

/** Undefined fields are left as they are, except `imagesScrollPosition`, which they clear. */
export function updateLightboxState(store: WidgetStore, patch: Partial<LightboxState>): void {
  // To clear another field, pass null: undefined is filtered out here, and the old value would
  // stay.
  const given = omitBy(patch, (value, key) => value === undefined && key !== "imagesScrollPosition");
  store.setApplicationState({ lightbox: { ...store.getApplicationState("lightbox"), ...given } });
}

/**
 * `closing` already counts as not open, so actions that check this are ignored during the fade.
 */
const isOpen = ({ state }: LightboxState) => state !== "closing" && state !== "closed";

export const getShownImages = ({
  mode,
  images,
  productImages,
}: Pick<LightboxState, "mode" | "images" | "productImages">) => (mode === "product" ? productImages : images);

/**
 * The array keeps the order and the map finds an image by id, so the ids within one list have to
 * be unique.
 */
const toImageList = (images: LightboxImage[]): LightboxImages => ({
  orderedEventIds: images.map(({ eventId }) => eventId),
  eventIdDataMap: Object.fromEntries(images.map((image) => [image.eventId, image])),
});

/** `kept` stays under its id, in the place of its link's first occurrence. */
function buildProductImages(alt: string, links: string[], kept?: LightboxImage): LightboxImages {
  const keptIndex = kept ? links.indexOf(kept.link) : -1;
  let next = 0;
  return toImageList(
    links.map((link, index) => {
      if (kept && index === keptIndex) return kept;
      // Skips the kept image's id, which would otherwise be given out twice. With links a, b, c
      // and b kept as `i0`, the ids become `i1`, `i0`, `i2`.
      if (`i${next}` === kept?.eventId) next++;
      return { eventId: `i${next++}`, link, alt };
    }),
  );
}

/**
 * The undefined position is deliberate: it clears the offset left from an earlier opening.
 */
const OPENING = { state: "initializing", imagesScrollPosition: undefined, skipEnterAnimations: false } as const;

/** Opens the images of the chat on screen at the one of `eventId`. */
export function openChatLightbox(store: WidgetStore, eventId: string): void {
  // An image without a `link` uses its `url`; events that have neither, or are of another type,
  // are left out.
  const images = store.getEvents(getCurrentChatId(store)).flatMap(({ id, type, properties }) => {
    const { url, link = url, srcSet, name, alternativeText } = properties;
    return type === "image_preview" && link
      ? { eventId: id, link, url: url ?? undefined, srcSet, name, alt: alternativeText }
      : [];
  });
  updateLightboxState(store, {
    ...OPENING,
    mode: "chat",
    images: toImageList(images),
    currentImageEventId: eventId,
    sourceEventId: null,
    productAction: null,
    productActionButton: null,
  });
}

export function openProductLightbox(
  store: WidgetStore,
  alt: string,
  links: string[],
  productAction: LightboxProductButton | null,
  sourceEventId: string,
  startIndex = 0,
  productActionButton: LightboxProductButton | null = null,
): void {
  if (links.length === 0) return;
  const productImages = buildProductImages(alt, links);
  const ids = productImages.orderedEventIds;
  // A start index outside the list falls back to the first image.
  const currentImageEventId = ids[startIndex] ?? ids[0];
  updateLightboxState(store, {
    ...OPENING,
    mode: "product",
    currentImageEventId,
    sourceEventId,
    productImages,
    productAction,
    productActionButton,
  });
}

/** Swaps in a gallery that has loaded. The image on show stays when the gallery has it. */
export function replaceProductLightboxImages(store: WidgetStore, alt: string, links: string[]): void {
  const lightbox = store.getApplicationState("lightbox");
  // The gallery may arrive after the user has closed the lightbox or opened chat images instead,
  // and must not change those.
  if (links.length === 0 || lightbox.mode !== "product" || !isOpen(lightbox)) return;
  const shown = lightbox.productImages.eventIdDataMap[lightbox.currentImageEventId ?? ""];
  // Images are matched by link, because the ids are only positions in a list and mean nothing in
  // the new one.
  const kept = shown && links.includes(shown.link) ? shown : undefined;
  const productImages = buildProductImages(alt, links, kept);
  const currentImageEventId = kept?.eventId ?? productImages.orderedEventIds[0];
  // The load state isn't touched, and the entrance animation is turned off because the lightbox is
  // already on screen.
  updateLightboxState(store, { productImages, currentImageEventId, skipEnterAnimations: true });
}

export function showLightboxImage(
  store: WidgetStore,
  currentImageEventId: string,
  imagesScrollPosition?: number,
): void {
  // Setting `loading` during the fade would undo the closing.
  if (!isOpen(store.getApplicationState("lightbox"))) return;
  // Without a scroll position, as when stepping, the stored one is cleared.
  updateLightboxState(store, {
    currentImageEventId,
    imagesScrollPosition,
    state: "loading",
    skipEnterAnimations: true,
  });
}

/** Shows the previous or next image, and wraps around at the ends. */
export function stepLightboxImage(store: WidgetStore, step: -1 | 1): void {
  const lightbox = store.getApplicationState("lightbox");
  const ids = getShownImages(lightbox).orderedEventIds;
  const index = ids.indexOf(lightbox.currentImageEventId ?? "");
  // `at` counts negative indexes from the end. With three images, stepping back from 0 gives -1,
  // the last one; stepping on from 2 gives 3 % 3 = 0.
  const next = ids.at((index + step) % ids.length);
  if (index !== -1 && ids.length > 1 && next) showLightboxImage(store, next);
}

/**
 * Only starts the fade; the timer in `Lightbox` sets `closed`.
 */
export const closeLightbox = (store: WidgetStore) => updateLightboxState(store, { state: "closing" });

const isButtonActive = (store: WidgetStore, button: LightboxProductButton | null) =>
  button !== null && areThreadButtonsActive(store, getCurrentChatId(store), button.thread);

export function sendLightboxPostback(store: WidgetStore, button: LightboxProductButton): void {
  // A button without a postback, or one whose thread no longer takes actions, sends nothing.
  if (!button.postback || !isButtonActive(store, button)) return;
  const { eventId, payload } = button.postback;
  store.emit("sending_product_card_postback", { eventId, postbackId: payload.id });
  sendRichMessagePostback(store, eventId, payload);
}

export function runLightboxProductAction(store: WidgetStore): void {
  const { lightbox, pendingProductCardKeys } = store.getApplicationState();
  const button = lightbox.productActionButton;
  // Since the action itself closes the lightbox, this check also stops a second click during the
  // fade.
  if (!isOpen(lightbox) || !button || !isButtonActive(store, button)) return;
  // The product is already being added to the cart.
  if (button.type === "add_to_cart" && pendingProductCardKeys.includes(button.addedKey ?? "")) return;
  closeLightbox(store);
  sendLightboxPostback(store, button);
  // Other types end with the postback; this one also opens the button's `value` as a Moment.
  if (button.type !== "open_external") return;
  const event = store.getEvent(getCurrentChatId(store), button.eventId);
  openMoment(store, {
    url: button.value,
    title: button.label,
    source: "product_card",
    displayMode: "ecommerce",
    event,
  });
}

export function selectLightboxView(store: WidgetStore) {
  const { lightbox, mobile } = store.getApplicationState();
  return { ...lightbox, isActionButtonActive: isButtonActive(store, lightbox.productActionButton), isMobile: mobile };
}
