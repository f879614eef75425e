/*
 * Shows the settings dialog of the order status skill. The connected stores are loaded first, and
 * meanwhile a modal of the same title holds a skeleton, or an error with a retry. OrderStatusForm
 * takes over once the list is there and edits the switch and the chosen store in one form. Saving
 * goes through SkillSettingsModal, which hands back the updated agent, and a changed switch is
 * then tracked.
 */
import { Alert } from "@/design-system/alert/Alert";
import { RouteButton } from "@/design-system/button/RouteButton";
import { Input } from "@/design-system/input/Input";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { Text } from "@/design-system/text/Text";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { ShopifyColored } from "@/icons/lib/ShopifyColored";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { trackSkillToggle } from "../track-skill-toggle";
import { useAiAgentSkill } from "../use-ai-agent-skill";
import {
  type ConnectedStore,
  OrderStatusFields,
  toOrderStatusSkill,
  useOrderStatusForm,
  useOrderStatusStores,
} from "./OrderStatusFields";
import { SkillActiveRow } from "./SkillForm";
import { SkillSettingsModal } from "./SkillSettingsModal";

const slug = AiAgentSkillSlug.GetOrderStatus;
const TITLE = "Get order status";

interface OrderStatusDialogProps {
  onClose: () => void;
}

export function OrderStatusDialog({ onClose }: OrderStatusDialogProps) {
  const { stores, isError, retry } = useOrderStatusStores();
  // The list is checked before the error, so stores that are already loaded keep the form open
  // even if isError is set. An empty list is truthy as well and leads to the form, which then
  // offers to connect a store.
  if (stores) return <OrderStatusForm stores={stores} onClose={onClose} />;
  return (
    <ModalPortal>
      <Modal title={TITLE} size="small" onClose={onClose}>
        {isError ? (
          <Alert kind="error" variant="inline" primaryButton={{ children: "Try again", onClick: retry }}>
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

/**
 * A component of its own, so that useOrderStatusForm first runs with the loaded list. It looks the
 * saved store up in that list, and with a list that is still empty the saved choice would come out
 * as none.
 */
function OrderStatusForm({ stores, onClose }: OrderStatusDialogProps & { stores: ConnectedStore[] }) {
  const { enabled } = useAiAgentSkill(slug);
  const form = useOrderStatusForm(stores);
  // "" stands for no store, also when the saved one is no longer in the list. The switch then
  // shows off and is locked, whatever `enabled` holds in the form, and the form can't be
  // submitted.
  const hasStore = form.watch("storeId") !== "";

  return (
    <SkillSettingsModal
      title={TITLE}
      form={form}
      submitDisabled={!hasStore}
      toSkill={toOrderStatusSkill}
      onSaved={({ skills }) => {
        // The state comes from the agent that the save returned, where a missing skill counts as
        // off. Going from off to on is tracked as true; a save that changes just the store tracks
        // nothing.
        const isOn = skills[slug]?.enabled ?? false;
        if (isOn !== enabled) trackSkillToggle(slug, isOn);
      }}
      onClose={onClose}
    >
      <Text as="div">Look up the status of an order when a customer asks about it.</Text>
      <SkillActiveRow
        isOn={form.watch("enabled") && hasStore}
        disabled={!hasStore}
        onChange={(isOn) => form.setValue("enabled", isOn, { shouldDirty: true })}
      />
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
          <OrderStatusFields form={form} stores={stores} />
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
