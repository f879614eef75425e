/*
 * Checks the functions that change the lightbox's state and the two gesture helpers beside them.
 * The first three tests go through `openGallery`, which opens a two-image gallery in a new store,
 * then call the state functions in sequence and read the result back from the store. The gesture
 * tests need neither a store nor a DOM, since a plain box and plain touch objects are enough.
 */
import { expect, it, vi } from "vitest";
import type { LightboxProductButton } from "../store/application.types";
import { quintaroChatId } from "../store/ids";
import { createTestWidgetStore } from "../testing/widget-store";
import { createSwipeHandlers, isClickOnImage } from "./lightbox-gestures";
import {
  closeLightbox,
  openProductLightbox,
  replaceProductLightboxImages,
  runLightboxProductAction,
  updateLightboxState,
} from "./lightbox-state";

const addToCart: LightboxProductButton = {
  type: "add_to_cart",
  thread: null,
  eventId: "card",
  label: "Add to cart",
  addedKey: "card-1",
  postback: { eventId: "card", payload: { id: "add" } },
};

function openGallery(startIndex: number) {
  const store = createTestWidgetStore();
  openProductLightbox(store, "Hat", ["a", "b"], null, "card", startIndex, addToCart);
  const lightbox = () => store.getApplicationState("lightbox");
  return {
    store,
    lightbox,
    shown: () => lightbox().productImages.eventIdDataMap[lightbox().currentImageEventId ?? ""],
  };
}

it("keeps the image on show when its gallery loads, unless the lightbox is closing", () => {
  // Index 9 lies outside a gallery of two, and the first image shows instead.
  expect(openGallery(9).shown()?.link).toBe("a");
  const { store, lightbox, shown } = openGallery(1);
  // "b" is on show as `i1` and moves from second to third place. It keeps its id, so the ids no
  // longer follow the order: `i0`, `i2`, `i1`.
  replaceProductLightboxImages(store, "Hat", ["x", "y", "b"]);
  expect(shown()).toMatchObject({ eventId: "i1", link: "b" });
  expect(lightbox().productImages.orderedEventIds).toEqual(["i0", "i2", "i1"]);
  // This list lacks the image on show, so "z" takes its place. The list that arrives after the
  // close must leave "z" alone.
  replaceProductLightboxImages(store, "Hat", ["z"]);
  closeLightbox(store);
  replaceProductLightboxImages(store, "Hat", ["late"]);
  expect(shown()?.link).toBe("z");
});

it("clears the strip's offset only when a patch names it", () => {
  const { store, lightbox } = openGallery(0);
  updateLightboxState(store, { imagesScrollPosition: 40 });
  // Naming `state` with `undefined` does not clear it, unlike the offset two lines further down.
  updateLightboxState(store, { state: undefined });
  expect(lightbox()).toMatchObject({ imagesScrollPosition: 40, state: "initializing" });
  updateLightboxState(store, { imagesScrollPosition: undefined });
  expect(lightbox().imagesScrollPosition).toBeUndefined();
});

it("adds to the cart once, and not while the card is pending", () => {
  const { store } = openGallery(0);
  // The pending key equals the button's `addedKey`, which is what holds the action back.
  store.setApplicationState({ pendingProductCardKeys: ["card-1"] });
  runLightboxProductAction(store);
  expect(store.getEvents(quintaroChatId)).toEqual([]);
  store.setApplicationState({ pendingProductCardKeys: [] });
  runLightboxProductAction(store);
  runLightboxProductAction(store);
  expect(store.getEvents(quintaroChatId)).toMatchObject([{ properties: { eventId: "card", postback: { id: "add" } } }]);
});

it("tells a tall image from the bands beside it", () => {
  const image = {
    naturalWidth: 100,
    naturalHeight: 400,
    box: { left: 0, top: 0, width: 400, height: 400 },
    clientY: 10,
  };
  // The image is drawn at 100 by 400 in the middle of a 400-wide box, so it spans 150 to 250: 140
  // hits the band and 160 the image.
  expect([140, 160].map((clientX) => isClickOnImage({ ...image, clientX }))).toEqual([false, true]);
});

it("takes a long move for a swipe, and a tap after it for none", () => {
  const onLeft = vi.fn();
  const { onTouchStart, onTouchMove, onTouchEnd } = createSwipeHandlers({ onLeft });
  onTouchStart({ touches: [{ clientX: 300 }] });
  onTouchMove({ touches: [{ clientX: 100 }] });
  onTouchEnd();
  // There is no move here, so the 100 from the swipe before must not count as this touch's end.
  onTouchStart({ touches: [{ clientX: 300 }] });
  onTouchEnd();
  expect(onLeft).toHaveBeenCalledOnce();
});
