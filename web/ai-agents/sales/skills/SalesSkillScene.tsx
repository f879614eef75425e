/*
 * Holds a short scripted conversation for each sales skill and plays the one asked for through
 * SkillScene. The scripts are fixed sample content and don't use the agent's own settings or
 * store.
 */
import type { IconComponent } from "@/icons/icon-component";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { Discount } from "@/icons/lib/Discount";
import { Package } from "@/icons/lib/Package";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { ConversationOutcome } from "../../profile/skills/scenes/ConversationOutcome";
import { aiMessage, typedMessage } from "../../profile/skills/scenes/chat-elements";
import { type SceneElement, SkillScene } from "../../profile/skills/scenes/SkillScene";
import type { SalesSkillId } from "./sales-skills";

/**
 * Builds the element that shows what a conversation led to. Arguments after the title are gathered
 * into a list, so "ZZ plant · $24.00" arrives as details with one entry.
 */
const outcome = (icon: IconComponent, title: string, ...details: string[]): SceneElement => ({
  content: <ConversationOutcome {...{ icon, title, details }} />,
  duration: 1600,
  isOutcome: true,
});

/**
 * The customer's messages are spread because typedMessage returns several elements, whereas
 * aiMessage and outcome return one. The record type demands a script for each skill id, so a new
 * skill doesn't compile without one.
 */
const SCENES: Record<SalesSkillId, SceneElement[]> = {
  "shopify-sales-advisor": [
    ...typedMessage("customer", "Which plant survives a dark hallway?"),
    aiMessage("The ZZ plant is happy with very little light."),
    outcome(ShoppingCart, "Product recommended", "ZZ plant · $24.00"),
  ],
  "get-order-status": [
    ...typedMessage("customer", "Where is my order?"),
    outcome(Package, "Order found", "On its way · arrives Thursday"),
    aiMessage("It's on its way and should arrive on Thursday."),
  ],
  "discount-code": [
    ...typedMessage("customer", "Do you have a discount for new customers?"),
    aiMessage("Yes! Enter WELCOME10 at checkout for 10% off."),
    outcome(Discount, "Discount offered", "WELCOME10"),
  ],
  "upsell-cart": [
    aiMessage("A drip tray keeps the floor dry below your new pot. Shall I add one?"),
    ...typedMessage("customer", "Good idea, thanks!"),
    outcome(CheckCircle, "Added to the cart", "Drip tray · $6.00"),
  ],
};

/**
 * The scripts live outside the component, so a rerender passes the very same array.
 */
export const SalesSkillScene = ({ skillId }: { skillId: SalesSkillId }) => (
  <SkillScene tone="purple" elements={SCENES[skillId]} />
);
