/*
 * Supplies the icon and the texts with which each opportunity is shown, and sorts the
 * opportunities into sales and leads. The texts are plain constants: the ones about recognition
 * repeat in words what `shoppingOpportunityRules` tests, and nothing keeps the two in step.
 * Whoever changes a threshold there has to change the sentence here as well. `isSalesOpportunity`
 * reads the category from the same table, so moving an opportunity to the other category takes one
 * edit.
 */
import type { IconComponent } from "@/icons/icon-component";
import { Adjust } from "@/icons/lib/Adjust";
import { CreditCardOutline } from "@/icons/lib/CreditCardOutline";
import { GridDots } from "@/icons/lib/GridDots";
import { Package } from "@/icons/lib/Package";
import { ScalesIcon } from "@/icons/lib/ScalesIcon";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { Support } from "@/icons/lib/Support";
import { VerifiedUser } from "@/icons/lib/VerifiedUser";
import { ZoomIn } from "@/icons/lib/ZoomIn";
import type { ShoppingOpportunityId } from "./shopping-opportunities";

export type OpportunityCategory = "sales" | "leads";

/**
 * All fields are required, so an opportunity can't be added with a text left out.
 */
export interface OpportunityPresentation {
  /**
   * The component itself, not a rendered element; whoever shows it decides on its props.
   */
  icon: IconComponent;
  label: string;
  /** Only sales opportunities show a cart value. */
  category: OpportunityCategory;
  /** How the opportunity is recognized. */
  signal: string;
  /** What its campaign does. */
  action: string;
}

/**
 * Being a `Record` over the ids, the table fails to compile when an id has no entry. Its numbers
 * come from the rules: "three product or category pages, or the same one twice" stands for
 * `viewed(3, …)` or `viewedTwice(…)`, and "after 30 seconds" at checkout for `stayed(30)`. The
 * order of the entries has no influence on the order in which matches are reported.
 */
export const opportunityPresentation: Record<ShoppingOpportunityId, OpportunityPresentation> = {
  "returning-after-abandoning-cart": {
    icon: ShoppingCart,
    label: "Returning to a cart",
    category: "sales",
    signal: "Visitors who came back with items still in their cart.",
    action: "Welcome them back and clear up what stopped them last time.",
  },
  "browsing-products": {
    icon: Package,
    label: "Browsing products",
    category: "sales",
    signal: "Visitors who viewed three product or category pages, or the same one twice.",
    action: "Offer them help with finding the right product.",
  },
  "looking-for-help": {
    icon: Support,
    label: "Looking for help",
    category: "leads",
    signal: "Visitors who are on a help, shipping or contact page after two minutes on your website.",
    action: "Offer an answer before they give up searching.",
  },
  "category-browsing": {
    icon: GridDots,
    label: "Browsing categories",
    category: "sales",
    signal: "Visitors who viewed three category pages and are still on one.",
    action: "Help them narrow the choice down to a few good picks.",
  },
  "product-comparison": {
    icon: ScalesIcon,
    label: "Comparing products",
    category: "sales",
    signal: "Visitors who viewed four product pages, or went back to one.",
    action: "Explain how the products differ, so that they can decide.",
  },
  "product-evaluation": {
    icon: ZoomIn,
    label: "Evaluating a product",
    category: "sales",
    signal: "Visitors who are on a product page after two minutes on your website.",
    action: "Answer the question that stands between them and the cart.",
  },
  "evaluating-options": {
    icon: Adjust,
    label: "Weighing options",
    category: "leads",
    signal: "Visitors who keep going through pricing, plans or size guides.",
    action: "Recommend the size or plan that fits them.",
  },
  "seeking-reassurance": {
    icon: VerifiedUser,
    label: "Seeking reassurance",
    category: "leads",
    signal: "Visitors who are reading reviews, or your returns or warranty policy.",
    action: "Put a person behind your promises.",
  },
  "conversion-hesitation": {
    icon: CreditCardOutline,
    label: "Hesitating at checkout",
    category: "sales",
    signal: "Visitors who are at checkout or sign-up after 30 seconds on your website.",
    action: "Offer a hand with the last step.",
  },
};

/**
 * The lookup has no fallback, so a string from elsewhere must pass `isShoppingOpportunityId`
 * first; an unknown id would throw here.
 */
export const isSalesOpportunity = (id: ShoppingOpportunityId): boolean =>
  opportunityPresentation[id].category === "sales";
