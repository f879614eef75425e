/*
 * Offers a fixed set of card images with their alternative texts. `getLibraryImage` reads the
 * configuration when it is called, not when the module loads.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { joinUrl } from "@/foundation/http/join-url";

/**
 * Each key is also the file name in the image's URL, so renaming one requires renaming its SVG
 * file.
 */
const IMAGES = {
  welcome: "Two speech bubbles",
  discount: "A discount coupon",
  delivery: "A delivery van",
  products: "Three products on a shelf",
  support: "A smiling face with a headset",
  newsletter: "A letter in an open envelope",
  cart: "A full shopping cart",
  compare: "Two products side by side",
  options: "Three plans, the middle one chosen",
  trust: "A shield with a check mark",
  calendar: "A calendar with a clock",
  launch: "A rocket taking off",
};

export type LibraryImageName = keyof typeof IMAGES;

/**
 * Follows the order of the keys above.
 */
export const LIBRARY_IMAGE_NAMES = Object.keys(IMAGES) as LibraryImageName[];

/** A ready-made card image. Its URL is absolute, because the widget shows it on other websites. */
export const getLibraryImage = (name: LibraryImageName) => ({
  url: joinUrl(`campaigns/library/${name}.svg`, getConfig().cdn.ruxoPath),
  alternative_text: IMAGES[name],
});
