/*
 * Holds the scripted routes that simulated visitors can take through the shop. A journey is a list
 * of timed page views, some of which put a product in the cart, with an optional cart from an
 * earlier visit and an optional purchase at the end. The code here is data only and runs no timers
 * itself.
 */
import type { CartLine } from "../cart";
import { PAGES } from "../sample/customers";

/**
 * Maps each path to its page title. `as const` keeps the paths as literal types, so a step to a
 * page that isn't listed fails to compile. A path that is also in `PAGES` would take its title
 * from here.
 */
export const JOURNEY_PAGES = {
  ...PAGES,
  "/collections/easy-care": "Easy-care plants",
  "/collections/large-plants": "Large plants",
  "/collections/pet-friendly": "Pet-friendly plants",
  "/products/fiddle-leaf-fig": "Fiddle-leaf fig",
  "/products/snake-plant": "Snake plant",
  "/products/calathea-orbifolia": "Calathea orbifolia",
  "/products/stoneware-pot": "Stoneware pot",
  "/size-guide": "Which pot size fits?",
  "/pricing": "Plant subscription prices",
  "/compare": "Compare subscriptions",
  "/help": "Help center",
  "/faq": "Frequently asked questions",
  "/reviews": "What our customers say",
  "/returns": "Our 30-day guarantee",
} as const;

/**
 * The times of the steps add up to the length of the journey: `returnsToCart` takes 60 + 70 + 50 =
 * 180 seconds.
 */
export interface Step {
  path: keyof typeof JOURNEY_PAGES;
  /** How long the visitor stays on the page. */
  seconds: number;
  /** Goes into the cart as the page opens. */
  adds?: CartLine;
}

export interface Journey {
  /**
   * The tuple type rules out a journey without steps.
   */
  steps: [Step, ...Step[]];
  /** The visitor has been here before, and left this cart. */
  abandonedCart?: CartLine[];
  /** They order their cart before they leave. */
  buys?: boolean;
}

const FIG = { title: "Fiddle-leaf fig", price: 79, quantity: 1 };
/**
 * Two pieces, so this line adds 48 to a cart; together with the pot, `hesitatesAtCheckout` comes
 * to 80.5.
 */
const SNAKE_PLANT = { title: "Snake plant", price: 24, quantity: 2 };
const CALATHEA = { title: "Calathea orbifolia", price: 38, quantity: 1 };
const POT = { title: "Stoneware pot", price: 32.5, quantity: 1 };

/**
 * Without a third argument, `adds` is undefined and the page leaves the cart alone. A path may
 * occur twice in a journey: `comparesProducts` adds the snake plant only on its second view.
 */
const step = (path: Step["path"], seconds: number, adds?: CartLine): Step => ({ path, seconds, adds });

/** Ways through the shop. Each lingers long enough for the shopping opportunity that it is named after. */
export const JOURNEYS = {
  returnsToCart: {
    abandonedCart: [FIG, POT],
    steps: [step("/", 60), step("/cart", 70), step("/checkout", 50)],
    buys: true,
  },
  looksForHelp: { steps: [step("/products/calathea-orbifolia", 40, CALATHEA), step("/faq", 60), step("/help", 170)] },
  browsesCategories: {
    steps: [
      step("/collections/easy-care", 20),
      step("/collections/large-plants", 25),
      step("/collections/pet-friendly", 150),
    ],
  },
  comparesProducts: {
    steps: [
      step("/products/snake-plant", 15),
      step("/products/fiddle-leaf-fig", 20),
      step("/products/calathea-orbifolia", 20),
      step("/products/snake-plant", 130, SNAKE_PLANT),
    ],
  },
  evaluatesProduct: { steps: [step("/plants", 15), step("/products/fiddle-leaf-fig", 260)] },
  evaluatesOptions: {
    steps: [step("/pricing", 25), step("/compare", 25), step("/size-guide", 20), step("/pricing", 140)],
  },
  seeksReassurance: {
    steps: [step("/products/fiddle-leaf-fig", 25, FIG), step("/reviews", 80), step("/returns", 100)],
  },
  hesitatesAtCheckout: {
    steps: [
      step("/products/snake-plant", 20, SNAKE_PLANT),
      step("/products/stoneware-pot", 15, POT),
      step("/cart", 20),
      step("/checkout", 180),
    ],
  },
  buysAtOnce: {
    steps: [step("/products/calathea-orbifolia", 30, CALATHEA), step("/cart", 10), step("/checkout", 25)],
    buys: true,
  },
  readsCareTips: { steps: [step("/care/yellow-leaves", 90), step("/", 30)] },
} satisfies Record<string, Journey>;
