/*
 * Provides three sample messages for each shopping opportunity and the address of the picture that
 * belongs to each. The table holds bare file names, and `getOpportunityPreviewImageUrl` puts the
 * CDN path in front of one when it is needed. The configuration is therefore read at that call and
 * not while the module loads.
 */
import { getConfig } from "@/foundation/config/config.instance";
import type { ShoppingOpportunityId } from "./shopping-opportunities";

/**
 * `imageFile` includes the extension, as the URL function appends none.
 */
interface PreviewVariant {
  title: string;
  imageFile: string;
}

/**
 * The fixed length makes a missing or a fourth variant a compile error, and lets callers index 0
 * to 2 without checking for undefined.
 */
type PreviewVariants = readonly [PreviewVariant, PreviewVariant, PreviewVariant];

/**
 * Takes the image without its extension: "computer" becomes "computer.svg". Writing the extension
 * in the table would double it.
 */
const variant = (title: string, image: string): PreviewVariant => ({ title, imageFile: `${image}.svg` });

/**
 * Shared by "browsing-products" and "product-comparison", which also have the same use case. Both
 * entries point to this one array, so an edit changes the previews of both.
 */
const COMPARISON: PreviewVariants = [
  variant("Torn between these two laptops? I'll help you pick.", "computer"),
  variant("Comparing two card reader models? I'll help you pick.", "cardreader"),
  variant("Torn between two flooring options? I'll help you pick.", "flooring"),
];

/** Examples of what an AI agent writes, each over the page that it would write it on. */
export const opportunityPreviews: Record<ShoppingOpportunityId, PreviewVariants> = {
  "returning-after-abandoning-cart": [
    variant("Your running shoes are still waiting. Anything before you check out?", "shoes"),
    variant("Your card reader is still in the cart. Anything before you check out?", "cardreader"),
    variant("Your ladder rental is still in the cart. Anything before you check out?", "ladder"),
  ],
  "browsing-products": COMPARISON,
  "looking-for-help": [
    variant("Still deciding on this jacket? I can answer before you buy.", "jacket"),
    variant("Weighing up the card reader? I can answer before you order.", "cardreader"),
    variant("Renting this ladder for the weekend? I can answer before you check out.", "ladder"),
  ],
  "category-browsing": [
    variant("Browsing winter coats? I can narrow it down for you.", "coat"),
    variant("Browsing card readers and accessories? I can narrow it down.", "cardreader"),
    variant("Browsing flooring for your install? I can narrow it down.", "flooring"),
  ],
  "product-comparison": COMPARISON,
  "product-evaluation": [
    variant("Questions about the Aera 2 headphones? Ask away.", "headphones"),
    variant("Questions about the card reader? Ask away.", "cardreader"),
    variant("Questions about renting this pressure washer? Ask away.", "waterpressure"),
  ],
  "evaluating-options": [
    variant("Between two sizes? I'll help you get the fit right.", "coat"),
    variant("Between two plans? I'll help you find the right one for your team.", "pricing"),
    variant("Not sure which package suits your home? I'll help you choose.", "room"),
  ],
  "seeking-reassurance": [
    variant("Anything holding you back at checkout? Ask me.", "headphones"),
    variant("Anything unclear before you start your trial? Ask me.", "inapp"),
    variant("Anything unclear before you book? Ask me.", "inapp"),
  ],
  "conversion-hesitation": [
    variant("Stuck at payment? I'll help you finish the order.", "jacket"),
    variant("Stuck on setup? I'll help you get through it.", "onboarding"),
    variant("Can't find a time that works? I'll help you get booked.", "inapp"),
  ],
};

/**
 * No slash is inserted after the configured path, so that path has to end with one. The file name
 * goes in unescaped, which suits the simple names above.
 */
export const getOpportunityPreviewImageUrl = (imageFile: string): string =>
  `${getConfig().cdn.ruxoAssetsCdnPath}ruxo-app/customers/setup/real-time/opportunities/preview-assets/${imageFile}`;
