/*
 * Opens the settings dialog of the selected skill. A table maps each supported skill to a lazily
 * loaded component, and the parent owns the selection: it passes the skill in and clears it
 * through onClose.
 */
import type { ComponentType } from "react";
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { type SkillModal, UPSELL_CART } from "./skill-modals";

type Dialog = ComponentType<{ onClose: () => void }>;

/**
 * Turns a named export into a lazy component. The Name type ties the string to the module's
 * exports, so a misspelt dialog name fails to compile.
 */
const load = <Name extends string>(name: Name, importModule: () => Promise<Record<Name, Dialog>>) =>
  lazyWithRetry(async () => (await importModule())[name]);

/**
 * Shared by the three dialogs that live in the same module.
 */
const forms = () => import("./settings/SkillFormDialog");

/**
 * Created once, outside rendering; a lazy component made during render would be a new type each
 * time and lose its state. The table is partial, so a skill without an entry opens nothing.
 */
const DIALOGS: Partial<Record<SkillModal, Dialog>> = {
  [AiAgentSkillSlug.TransferToHumanExpert]: load("TransferDialog", forms),
  [AiAgentSkillSlug.TicketManagement]: load("TicketsDialog", forms),
  [AiAgentSkillSlug.WelcomeMessage]: load("WelcomeDialog", forms),
  [AiAgentSkillSlug.CustomerDataPrechat]: load(
    "CollectCustomerDetailsDialog",
    () => import("./settings/CollectCustomerDetailsDialog"),
  ),
  [AiAgentSkillSlug.DiscountCode]: load("DiscountCodeDialog", () => import("./settings/DiscountCodeDialog")),
  [AiAgentSkillSlug.GetOrderStatus]: load("OrderStatusDialog", () => import("./settings/OrderStatusDialog")),
  [AiAgentSkillSlug.ShopifySalesAdvisor]: load(
    "ProductCatalogDialog",
    () => import("./product-catalog/ProductCatalogDialog"),
  ),
  [UPSELL_CART]: load("UpsellDialog", () => import("./upselling/UpsellDialog")),
};

interface SkillSettingsDialogProps {
  selectedSkill: SkillModal | null;
  onClose: () => void;
}

export function SkillSettingsDialog({ selectedSkill, onClose }: SkillSettingsDialogProps) {
  const hasUpselling = useEnvironmentFlag(EnvironmentFlag.UpsellSkillSettings);
  // Ends up as a component or as an empty value that renders nothing. With no selection it is
  // null; with UPSELL_CART and the flag off it is false, even though the table has an entry.
  const Settings = selectedSkill && (selectedSkill !== UPSELL_CART || hasUpselling) && DIALOGS[selectedSkill];
  return (
    Settings && (
      <LazyDialog onClose={onClose}>
        <Settings onClose={onClose} />
      </LazyDialog>
    )
  );
}
