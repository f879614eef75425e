/*
 * Declares what must hold for a visit to count as each shopping opportunity. URL patterns go into
 * rules through small builders, `all` and `any` join rules into groups, and the table at the end
 * gives each opportunity its groups. Nothing is evaluated here: `detectShoppingSignals` does that
 * and tells rules apart by identity, which works because each builder call returns a new object.
 */
import type { ShoppingOpportunityId } from "./shopping-opportunities";

/** Patterns are tested against a page's path in lower case, so that a domain or a search term never matches. */
export type UrlPatterns = readonly RegExp[];

/**
 * The closing `\b` accepts "/help-center" but not "/helpful".
 */
export const lookingForHelpPatterns = [/\/(faqs?|help|support|shipping|delivery|contact)\b/];
/**
 * Something has to follow the second slash: "/products/a" is a product page, the bare list
 * "/products" isn't.
 */
export const productComparisonPatterns = [/\/(products?|items?|p)\/[^/]/];
/**
 * The lookahead leaves "/collections/b/products/c" to the product patterns, while "/collections/b"
 * counts as a category.
 */
export const categoryBrowsingPatterns = [
  // Shops also put product pages under their categories.
  /\/(collections?|categor(y|ies)|catalog(ue)?|shop|search)\b(?!.*\/(products?|items?|p)\/[^/])/,
  /\/products$/,
];
/**
 * Product and category views add up here, so two categories and one product make three.
 */
export const browsingProductsPatterns = [...productComparisonPatterns, ...categoryBrowsingPatterns];
export const evaluatingOptionsPatterns = [/\/(pricing|plans|sizes?|sizing|compare)\b/];
export const seekingReassurancePatterns = [/\/(returns?|refunds?|warranty|guarantee|reviews|testimonials|policies)\b/];
export const conversionHesitationPatterns = [/\/(checkouts?|payment|sign-?up|register)\b/];

/**
 * Kept as an array and not just a type, so that the keys can also be listed at runtime.
 */
export const shoppingSignalKeys = [
  "signal_returning_after_abandoning_cart",
  "signal_visits_more_than_2",
  "signal_cart_items_more_than_1",
  "signal_page_visit_1",
  "signal_page_visit_3",
  "signal_page_visit_4",
  "signal_visit_time_30",
  "signal_visit_time_60",
  "signal_visit_time_120",
  "signal_page_visit_frequency_2",
] as const;
export type ShoppingSignalKey = (typeof shoppingSignalKeys)[number];

/** Every threshold is met by an equal value. The analytics key names the test, whatever its patterns. */
export type ShoppingRule = { analyticsKey: ShoppingSignalKey } & (
  | { signal: "returning-after-abandoning-cart" }
  | { signal: "visits-more-than"; minVisits: number }
  | { signal: "cart-items-more-than"; minCount: number }
  | { signal: "page-visit"; patterns: UrlPatterns; minCount: number }
  | { signal: "page-visit"; patterns: UrlPatterns; currentOnly: true }
  | { signal: "page-visit-frequency"; patterns: UrlPatterns; minRepeats: number }
  | { signal: "visit-time"; minSeconds: number }
);

/**
 * An opportunity that needs both operators uses two groups: "product-comparison" asks for four
 * product views or a repeated one, and also for a product page as the current page.
 */
export interface ShoppingRuleGroup {
  operator: "AND" | "OR";
  rules: ShoppingRule[];
}

const all = (...rules: ShoppingRule[]): ShoppingRuleGroup => ({ operator: "AND", rules });
const any = (...rules: ShoppingRule[]): ShoppingRuleGroup => ({ operator: "OR", rules });

const isOn = (patterns: UrlPatterns): ShoppingRule => ({
  signal: "page-visit",
  patterns,
  currentOnly: true,
  analyticsKey: "signal_page_visit_1",
});

/**
 * The narrow type of `minCount` ensures that the key built from it exists; another threshold needs
 * its own entry in `shoppingSignalKeys` first.
 */
const viewed = (minCount: 3 | 4, patterns: UrlPatterns): ShoppingRule => ({
  signal: "page-visit",
  patterns,
  minCount,
  analyticsKey: `signal_page_visit_${minCount}`,
});

/**
 * Two views of one path in total are enough, the first included.
 */
const viewedTwice = (patterns: UrlPatterns): ShoppingRule => ({
  signal: "page-visit-frequency",
  patterns,
  minRepeats: 2,
  analyticsKey: "signal_page_visit_frequency_2",
});

/**
 * A new duration also becomes a moment at which cached detections expire.
 */
const stayed = (minSeconds: 30 | 60 | 120): ShoppingRule => ({
  signal: "visit-time",
  minSeconds,
  analyticsKey: `signal_visit_time_${minSeconds}`,
});

/** An opportunity matches when all of its groups do. */
export const shoppingOpportunityRules: Record<ShoppingOpportunityId, ShoppingRuleGroup[]> = {
  "returning-after-abandoning-cart": [
    all(
      { signal: "returning-after-abandoning-cart", analyticsKey: "signal_returning_after_abandoning_cart" },
      { signal: "visits-more-than", minVisits: 2, analyticsKey: "signal_visits_more_than_2" },
      { signal: "cart-items-more-than", minCount: 1, analyticsKey: "signal_cart_items_more_than_1" },
    ),
  ],
  "browsing-products": [any(viewed(3, browsingProductsPatterns), viewedTwice(browsingProductsPatterns))],
  "looking-for-help": [all(isOn(lookingForHelpPatterns), stayed(120))],
  "category-browsing": [all(viewed(3, categoryBrowsingPatterns), isOn(categoryBrowsingPatterns))],
  "product-comparison": [
    any(viewed(4, productComparisonPatterns), viewedTwice(productComparisonPatterns)),
    all(isOn(productComparisonPatterns)),
  ],
  "product-evaluation": [all(isOn(productComparisonPatterns), stayed(120))],
  "evaluating-options": [all(viewed(3, evaluatingOptionsPatterns), isOn(evaluatingOptionsPatterns), stayed(60))],
  "seeking-reassurance": [all(isOn(seekingReassurancePatterns), stayed(30))],
  "conversion-hesitation": [all(isOn(conversionHesitationPatterns), stayed(30))],
};
