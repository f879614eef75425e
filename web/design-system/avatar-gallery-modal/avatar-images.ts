/** The preset avatars with their descriptions. The files are in `public/avatars`. */
export const AVATAR_IMAGES = [
  "Long brown hair, blue shirt",
  "Short black hair, beard, yellow shirt",
  "Curly black hair, red shirt",
  "Blond hair, glasses, green shirt",
  "Short black hair, glasses, teal shirt",
  "Purple headscarf",
  "Red hair in a bun, orange shirt",
  "Short black hair, beard, blue shirt",
  "Short grey hair, glasses, purple shirt",
  "Black hair in a bun, glasses, green shirt",
  "Bald, brown beard, red shirt",
  "Long black hair, yellow shirt",
].map((description, at) => ({ description, path: `avatars/avatar-${String(at + 1).padStart(2, "0")}.svg` }));
