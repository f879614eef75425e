const IMAGES = {
  welcome: "Two speech bubbles",
  discount: "A discount coupon",
  delivery: "A delivery van",
  products: "Three products on a shelf",
  support: "A smiling face with a headset",
  newsletter: "A letter in an open envelope",
};

export type LibraryImageName = keyof typeof IMAGES;

export const LIBRARY_IMAGE_NAMES = Object.keys(IMAGES) as LibraryImageName[];

/** A ready-made card image. Its URL is absolute, because the widget shows it on other websites. */
export const getLibraryImage = (name: LibraryImageName) => ({
  url: new URL(`${import.meta.env.BASE_URL}campaigns/library/${name}.svg`, location.origin).href,
  alternative_text: IMAGES[name],
});
