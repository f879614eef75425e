import { z } from "zod";
import { Alert } from "@/design-system/alert/Alert";
import { RouteButton } from "@/design-system/button/RouteButton";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { Input } from "@/design-system/input/Input";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { SelectableCard } from "@/design-system/selectable-card/SelectableCard";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { Text } from "@/design-system/text/Text";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { ShopifyColored } from "@/icons/lib/ShopifyColored";
import { AiAgentPlatform, AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { track } from "@/services/analytics/analytics.instance";
import { useExternalAccounts } from "@/services/store-orders/external-accounts.get";
import { isShopifyExternalAccount } from "@/services/store-orders/external-accounts.types";
import { useAiAgentSkill } from "../use-ai-agent-skill";
import { SkillActiveField } from "./SkillForm";
import styles from "./SkillForm.module.css";
import { SkillSettingsModal } from "./SkillSettingsModal";

const slug = AiAgentSkillSlug.GetOrderStatus;
const TITLE = "Get order status";
const schema = z.object({ enabled: z.boolean(), storeId: z.string() });

interface ConnectedStore {
  uuid: string;
  label: string;
}

interface OrderStatusDialogProps {
  onClose: () => void;
}

export function OrderStatusDialog({ onClose }: OrderStatusDialogProps) {
  const { data, isError, refetch } = useExternalAccounts();
  if (data) {
    const stores = data.accounts
      .filter((account) => isShopifyExternalAccount(account) && !account.uninstalled_at)
      .map(({ uuid, name, summary }) => ({ uuid, label: summary?.primary_domain ?? name }));
    return <OrderStatusForm stores={stores} onClose={onClose} />;
  }
  return (
    <ModalPortal>
      <Modal title={TITLE} size="small" onClose={onClose}>
        {isError ? (
          <Alert kind="error" variant="inline" primaryButton={{ children: "Try again", onClick: () => void refetch() }}>
            Couldn't load your stores.
          </Alert>
        ) : (
          <SkeletonWrapper variant="vertical" animated role="status" aria-label="Loading">
            <SkeletonText width="80%" />
            <SkeletonText width="100%" height={56} />
            <SkeletonText width="100%" height={56} />
          </SkeletonWrapper>
        )}
      </Modal>
    </ModalPortal>
  );
}

function OrderStatusForm({ stores, onClose }: OrderStatusDialogProps & { stores: ConnectedStore[] }) {
  const { enabled, settings } = useAiAgentSkill(slug);
  // The saved store may have been disconnected since.
  const storeId = stores.find(({ uuid }) => uuid === settings?.external_account_uuid)?.uuid ?? "";
  const form = useSchemaForm({ schema, saved: { enabled: enabled && storeId !== "", storeId } });
  const chosenId = form.watch("storeId");

  return (
    <SkillSettingsModal
      title={TITLE}
      form={form}
      submitDisabled={chosenId === ""}
      toSkill={(values) => ({
        slug,
        enabled: values.enabled,
        settings: { platform: AiAgentPlatform.Shopify, external_account_uuid: values.storeId },
      })}
      onSaved={({ skills }) => {
        const isOn = skills[slug]?.enabled ?? false;
        if (isOn !== enabled)
          track().aiAgentSkillOrderStatusToggled({ toggle: isOn ? "on" : "off", source: AiAgentPlatform.Shopify });
      }}
      onClose={onClose}
    >
      <Text as="p">Look up the status of an order when a customer asks about it.</Text>
      <SkillActiveField form={form} disabled={chosenId === ""} />
      {stores.length === 0 ? (
        <>
          <Text bold>Add Shopify store</Text>
          <Input
            disabled
            inputSize="lg"
            aria-label="No Shopify store connected"
            value="No Shopify store connected"
            icon={{ source: ShopifyColored, place: "left" }}
          />
          <div>
            <RouteButton kind="primary" to={SettingsPaths.ADD_WEBSITE}>
              Connect store
            </RouteButton>
          </div>
        </>
      ) : (
        <>
          <div>
            <Text as="div" bold>
              Choose Shopify store
            </Text>
            <Text as="div">Select one of the connected stores.</Text>
          </div>
          <div role="radiogroup" aria-label="Shopify store" className={styles.options}>
            {stores.map(({ uuid, label }) => (
              <SelectableCard
                key={uuid}
                selectionType="radio"
                label={label}
                aria-label={`select ${label}`}
                selected={uuid === chosenId}
                onClick={() => form.setValue("storeId", uuid, { shouldDirty: true, shouldValidate: true })}
              />
            ))}
          </div>
          <div>
            <RouteButton kind="link" to={SettingsPaths.ADD_WEBSITE}>
              Connect new store
            </RouteButton>
          </div>
        </>
      )}
    </SkillSettingsModal>
  );
}
