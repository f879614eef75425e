/*
 * Holds the shop's texts and knows which page shows which of them. Titles come from the journeys'
 * pages and from the catalogue, joined in one map that also fixes the order of the pages. The HTML
 * pages read single titles and help texts from here, while listShopPages puts the same material
 * together as Markdown for each page.
 */
import { JOURNEY_PAGES } from "../customers/live/journeys";
import { listCatalogue } from "../stores/products";
import { formatPrice } from "./format-price";
import { getProductPath } from "./shop-paths";

/**
 * Filled once, when the module loads. If a product's path equals a journey page's, the product's
 * title wins but the entry keeps the earlier place.
 */
const PAGE_TITLES = new Map<string, string>([
  ...Object.entries(JOURNEY_PAGES),
  ...listCatalogue().map(({ title }): [string, string] => [getProductPath(title), title]),
]);

/**
 * Ignores the query, so "/faq?from=mail" finds the title of "/faq". An unknown path gives
 * undefined, and callers choose their own fallback.
 */
export const getPageTitle = (path: string) => PAGE_TITLES.get(path.split("?")[0] ?? "");

/**
 * Tying `path` to the keys of JOURNEY_PAGES means that a text belongs to a page that has a title
 * and is listed.
 */
interface HelpText {
  question: string;
  answer: string;
  /** The page that shows it. */
  path: keyof typeof JOURNEY_PAGES;
}

/** What the shop's pages say about plants and parcels. */
export const HELP_TEXTS: [HelpText, ...HelpText[]] = [
  {
    question: "Which soil do you use for succulents?",
    answer: "Two parts potting soil, one part sand. They hate wet feet.",
    path: "/faq",
  },
  {
    question: "Can I water with cold tap water?",
    answer: "Let it stand overnight, most plants prefer room temperature.",
    path: "/faq",
  },
  {
    question: "My calathea folds its leaves in the evening. Is it ill?",
    answer: "Not at all, it's going to sleep 🙂",
    path: "/products/calathea-orbifolia",
  },
  {
    question: "How do I clean dusty leaves?",
    answer: "Wipe them with a damp cloth, and support each leaf with your hand.",
    path: "/faq",
  },
  {
    question: "Do I need fertiliser in winter?",
    answer: "No, plants rest from October to March.",
    path: "/faq",
  },
  {
    question: "Is a north window bright enough for a pilea?",
    answer: "It will live, but it grows faster near an east window.",
    path: "/plants/pilea",
  },
  {
    question: "When should I repot?",
    answer: "In spring, as soon as roots look out of the bottom.",
    path: "/size-guide",
  },
  {
    question: "Why do the leaves turn yellow?",
    answer: "Mostly from too much water. Let the upper 3 cm of the soil dry out before you water again.",
    path: "/care/yellow-leaves",
  },
  {
    question: "How long does the delivery take, and where is my parcel?",
    answer: "Parcels take two to four working days. The link in your e-mail shows where yours is.",
    path: "/shipping",
  },
  {
    question: "Where is my order?",
    answer: "It reaches you within two to four working days. The link in your e-mail shows where it is.",
    path: "/shipping",
  },
  {
    question: "Which plants are safe for cats, dogs and other pets?",
    answer: "The pilea and the calathea are safe. Keep monstera and pothos out of reach.",
    path: "/collections/pet-friendly",
  },
  {
    question: "Do plants come with a pot?",
    answer: "Yes, in a simple nursery pot. We also sell terracotta pots, which fit all of them.",
    path: "/size-guide",
  },
  {
    question: "Can I return a plant?",
    answer: "You can return any plant within 30 days. We'll e-mail you a label.",
    path: "/returns",
  },
];

/**
 * With "Small" the sentence starts "Small, packed by hand"; without a variant it starts at
 * "packed".
 */
export const describeProduct = (variant = "") =>
  `${variant && `${variant}, `}packed by hand and delivered in two to four days, with our 30-day guarantee.`;

interface ShopPage {
  path: string;
  title: string;
  /** Markdown. */
  content: string;
}

/** Every page that a crawler can read. */
export function listShopPages(): ShopPage[] {
  // Keyed with getProductPath, just as PAGE_TITLES is, so that a title's path finds its product.
  const products = new Map(listCatalogue().map((product) => [getProductPath(product.title), product]));
  return [...PAGE_TITLES]
    .filter(([path]) => path !== "/cart" && path !== "/checkout")
    .map(([path, title]) => {
      // Undefined for a page that isn't a product's; the product paragraph is then dropped by the
      // filter below.
      const product = products.get(path);
      const texts = HELP_TEXTS.filter((text) => text.path === path);
      const paragraphs = [
        `# ${title}`,
        product && `${title}: ${describeProduct(product.variant_title)} ${formatPrice(product.price)}`,
        ...texts.flatMap(({ question, answer }) => [`## ${question}`, answer]),
      ];
      // Blank lines separate the Markdown blocks. A page with one help text and no product becomes
      // a title, a question heading and an answer.
      return { path, title, content: paragraphs.filter(Boolean).join("\n\n") };
    });
}
