/*
 * Supplies the data, form and radio cards with which a store is chosen for the order status skill.
 * useOrderStatusStores reduces the external accounts to an id and a label, and useOrderStatusForm
 * needs that list to tell whether the saved store can still be chosen. toOrderStatusSkill turns
 * the form's values back into a stored skill.
 */
import { z } from "zod";
import { type SchemaForm, useSchemaForm } from "@/design-system/form/use-schema-form";
import { SelectableCard } from "@/design-system/selectable-card/SelectableCard";
import { AiAgentPlatform, type AiAgentSkill, AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { useExternalAccounts } from "@/services/store-orders/external-accounts.get";
import { isShopifyExternalAccount } from "@/services/store-orders/external-accounts.types";
import { useAiAgentSkill } from "../use-ai-agent-skill";
import styles from "./SkillForm.module.css";

const slug = AiAgentSkillSlug.GetOrderStatus;
/**
 * An empty storeId passes here; it is the dialog that blocks submitting without a store.
 */
const schema = z.object({ enabled: z.boolean(), storeId: z.string() });
type OrderStatusValues = z.infer<typeof schema>;

export interface ConnectedStore {
  uuid: string;
  label: string;
}

/** The Shopify stores whose orders can be read; undefined until they are loaded. */
export function useOrderStatusStores() {
  const { data, isError, refetch } = useExternalAccounts();
  // While there is no data the whole chain yields undefined, which callers can tell from an empty
  // list. Uninstalled stores are dropped, and a store without a primary domain is labelled with
  // its account name.
  const stores = data?.accounts
    .filter((account) => isShopifyExternalAccount(account) && !account.uninstalled_at)
    .map(({ uuid, name, summary }): ConnectedStore => ({ uuid, label: summary?.primary_domain ?? name }));
  return { stores, isError, retry: () => void refetch() };
}

/**
 * With storeId "" the spread adds nothing and the settings hold just the platform; with "u1" they
 * also hold external_account_uuid "u1".
 */
export const toOrderStatusSkill = ({ enabled, storeId }: OrderStatusValues): AiAgentSkill => ({
  slug,
  enabled,
  // A store that has been disconnected since it was saved isn't shown.
  settings: { platform: AiAgentPlatform.Shopify, ...(storeId && { external_account_uuid: storeId }) },
});

export function useOrderStatusForm(stores: readonly ConnectedStore[]) {
  const { enabled, settings } = useAiAgentSkill(slug);
  // The saved store may have been disconnected since.
  const storeId = stores.find(({ uuid }) => uuid === settings?.external_account_uuid)?.uuid ?? "";
  return useSchemaForm({ schema, saved: { enabled, storeId } });
}

interface OrderStatusFieldsProps {
  form: SchemaForm<OrderStatusValues, OrderStatusValues>;
  stores: readonly ConnectedStore[];
}

/**
 * The cards aren't bound to the form, so a click writes the id itself and has to ask for the dirty
 * mark and the validation.
 */
export const OrderStatusFields = ({ form, stores }: OrderStatusFieldsProps) => (
  <div role="radiogroup" aria-label="Shopify store" className={styles.options}>
    {stores.map(({ uuid, label }) => (
      <SelectableCard
        key={uuid}
        selectionType="radio"
        label={label}
        aria-label={`select ${label}`}
        selected={uuid === form.watch("storeId")}
        onClick={() => form.setValue("storeId", uuid, { shouldDirty: true, shouldValidate: true })}
      />
    ))}
  </div>
);
