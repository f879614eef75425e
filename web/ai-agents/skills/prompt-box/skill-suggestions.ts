/*
 * Holds the fixed list of example skills offered under the prompt box. A chip shows the label and
 * the icon, while the prompt is what gets previewed and entered into the box. The order matters:
 * pages are cut from the list in sequence and wrap round at its end.
 */
import { DesignToken } from "@/design-system/tokens/design-tokens";
import type { IconComponent } from "@/icons/icon-component";
import { Calendar } from "@/icons/lib/Calendar";
import { Discount } from "@/icons/lib/Discount";
import { Flag } from "@/icons/lib/Flag";
import { Package } from "@/icons/lib/Package";
import { Replace } from "@/icons/lib/Replace";
import { Star } from "@/icons/lib/Star";
import { Tag } from "@/icons/lib/Tag";
import { Transfer } from "@/icons/lib/Transfer";

export interface SkillSuggestion {
  /**
   * Also the React key of the chip, so it must be unique within a page.
   */
  label: string;
  /**
   * Entered into the box as it stands. The preview compares prompts to tell suggestions apart, so
   * two of them shouldn't share one.
   */
  prompt: string;
  /**
   * Spread into the Icon component, so the field names have to match its props.
   */
  icon: { source: IconComponent; color: DesignToken };
}

/**
 * With eight entries, pages of four show 0 to 3 and then 4 to 7, while the third page of three
 * shows 6, 7 and 0. Fewer than four entries would repeat a chip, and its key, on the widest page.
 */
export const SKILL_SUGGESTIONS: SkillSuggestion[] = [
  {
    label: "Save a sale",
    prompt: "When a customer hesitates to buy, offer a discount code.",
    icon: { source: Discount, color: DesignToken.ContentBasicPurple },
  },
  {
    label: "Tag complaints",
    prompt: "When a customer complains, apologize and tag the chat as complaint.",
    icon: { source: Tag, color: DesignToken.ContentBasicNegative },
  },
  {
    label: "Hand over big orders",
    prompt: "When a customer asks about a bulk order, transfer the chat to the sales team.",
    icon: { source: Transfer, color: DesignToken.ContentBasicInfo },
  },
  {
    label: "Start a return",
    prompt: "When a customer wants to return something, ask for the order number and tag the chat as return.",
    icon: { source: Replace, color: DesignToken.ContentBasicWarning },
  },
  {
    label: "Offer a consultation",
    prompt: "When a customer asks two or more questions, offer a consultation and ask for their details.",
    icon: { source: Calendar, color: DesignToken.ContentBasicPositive },
  },
  {
    label: "Ask for a review",
    prompt: "When a customer thanks you, ask them for a review.",
    icon: { source: Star, color: DesignToken.ContentBasicWarning },
  },
  {
    label: "Explain a late parcel",
    prompt: "When a parcel is late, apologize and tell the customer what happens next.",
    icon: { source: Package, color: DesignToken.ContentBasicInfo },
  },
  {
    label: "Stop abuse",
    prompt: "When a customer uses abusive language, tag the chat as abuse and transfer it to a teammate.",
    icon: { source: Flag, color: DesignToken.ContentBasicNegative },
  },
];
