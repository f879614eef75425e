/*
 * Fills a SalesSkillCard for each sales skill and connects it to saving and switching. The
 * discount, order status and product forms go through FormCard, which adds the save button and
 * reports unsaved edits, and useCardProps, which supplies the switch. The latter two first load
 * data and show a bare card until it arrives. Upselling has no form here: its card opens a dialog
 * and has its own way of turning off.
 */
import { type ReactNode, useEffect, useId } from "react";
import type { FieldValues } from "react-hook-form";
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { Form } from "@/design-system/form/Form";
import type { SchemaForm, SubmitOptions } from "@/design-system/form/use-schema-form";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { showToast } from "@/design-system/toast/toasts";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { useSwitchSalesSkill } from "@/services/upsell/skill-settings";
import { CatalogSources } from "../../skills/product-catalog/CatalogSourceForm";
import { CatalogError } from "../../skills/product-catalog/ProductCatalogDialog";
import { useCatalogForm } from "../../skills/product-catalog/use-catalog-form";
import { type ProductCatalogData, useProductCatalogData } from "../../skills/product-catalog/use-product-catalog-data";
import { DiscountFields, toDiscountSkill, useDiscountForm } from "../../skills/settings/DiscountFields";
import {
  type ConnectedStore,
  OrderStatusFields,
  toOrderStatusSkill,
  useOrderStatusForm,
  useOrderStatusStores,
} from "../../skills/settings/OrderStatusFields";
import { UPSELL_CART } from "../../skills/skill-modals";
import { describeSwitch } from "../../skills/skill-texts";
import { useSaveSkill } from "../../skills/use-update-ai-agent-skill";
import { SalesSkillCard, type SalesSkillCardProps } from "./SalesSkillCard";
import { SalesSkillStatus } from "./sales-skills";
import { useSalesSkillSwitch } from "./use-sales-skill-switch";

export interface SalesSkillFormProps extends Pick<SalesSkillCardProps, "status" | "isOpen" | "onOpenChange"> {
  /** Opens the dialog in which the skill is set up for the first time. */
  onSetUp: () => void;
  /**
   * Has to keep its identity between renders, since an effect in FormCard depends on it.
   */
  onDirtyChange: (isDirty: boolean) => void;
}

/**
 * Taken from the switch itself, so it leaves out upselling, which can't be switched that way.
 */
type FormSkillId = Parameters<typeof useSalesSkillSwitch>[0];

interface FormCardProps<Values extends FieldValues, Output> extends SalesSkillFormProps {
  skillId: FormSkillId;
  form: SchemaForm<Values, Output>;
  submitOptions: SubmitOptions<Values, Output>;
  /**
   * A condition besides having edits, such as a store being chosen. Counts as true when left out.
   */
  canSubmit?: boolean;
  children: ReactNode;
}

/** What the card shows beside the settings, whether these have loaded or not. */
function useCardProps(skillId: FormSkillId, { status, isOpen, onOpenChange, onSetUp }: SalesSkillFormProps) {
  // Without this right, turnOff becomes false and headerAction undefined, and the card then shows
  // neither button.
  const canManage = useCanManageAiAgents();
  const { isComplete, isPending, changeEnabled } = useSalesSkillSwitch(skillId);
  const turnOff = (
    <Button loading={isPending} onClick={() => changeEnabled(false)}>
      Turn off
    </Button>
  );
  const headerAction = {
    label: isComplete ? "Turn on" : "Set up",
    // Label and action hang on the same flag. A complete skill goes on with its saved settings,
    // while an incomplete one leads to the setup dialog instead.
    onClick: () => (isComplete ? changeEnabled(true) : onSetUp()),
    isLoading: isPending,
  };
  return {
    canManage,
    turnOff: canManage && turnOff,
    card: { skillId, status, isOpen, onOpenChange, headerAction: canManage ? headerAction : undefined },
  };
}

/** Settings that are edited in the card. While it is closed they keep what was typed. */
function FormCard<Values extends FieldValues, Output>(props: FormCardProps<Values, Output>) {
  const { skillId, form, submitOptions, canSubmit = true, onDirtyChange, children } = props;
  const { card, canManage, turnOff } = useCardProps(skillId, props);
  // Edits count only while the skill is on. Once it is off its fields are locked and the save
  // button is gone, so a warning about unsaved changes could not be resolved in the card.
  const isDirty = props.status === SalesSkillStatus.Active && form.isDirty;
  // The save button sits in the card's footer, outside the form element. This id ties the two
  // together, so the button still submits the form.
  const formId = useId();

  useEffect(() => {
    onDirtyChange(isDirty);
    // Reports clean when the form goes away. Otherwise the parent would keep blocking navigation
    // for edits that no longer exist, for example after CatalogForm is remounted by its key.
    return () => onDirtyChange(false);
  }, [isDirty, onDirtyChange]);

  // The form's onSubmit repeats the condition of the save button, so a submit that comes about in
  // another way sends nothing while there are no edits or canSubmit is false. Viewers who can't
  // manage agents see the fields, but inert and without a footer.
  return (
    <SalesSkillCard
      {...card}
      hasUnsavedChanges={isDirty}
      footer={
        canManage && (
          <>
            {turnOff}
            <Button
              kind="primary"
              type="submit"
              form={formId}
              loading={form.isSaving}
              disabled={!isDirty || !canSubmit}
            >
              Save changes
            </Button>
          </>
        )
      }
    >
      <Form
        noValidate
        id={formId}
        inert={!canManage}
        onSubmit={() => void (isDirty && canSubmit && form.submit(submitOptions))}
      >
        {children}
      </Form>
    </SalesSkillCard>
  );
}

/**
 * Spread into the submit options of the discount and order status forms. UpsellSettings uses the
 * error text for its own toast.
 */
const SAVED = { successMessage: "Skill saved.", errorMessage: "Couldn't save skill." };

export function DiscountForm(props: SalesSkillFormProps) {
  const form = useDiscountForm();
  const saveSkill = useSaveSkill();
  return (
    <FormCard
      {...props}
      skillId="discount-code"
      form={form}
      submitOptions={{
        ...SAVED,
        // Both the new values and those the form opened with go through the same conversion, so
        // saveSkill receives two skills of the same shape.
        onSubmit: (values, opened) => saveSkill(toDiscountSkill(values), toDiscountSkill(opened)),
      }}
    >
      <DiscountFields form={form} />
    </FormCard>
  );
}

export function OrderStatusForm(props: SalesSkillFormProps) {
  const { stores, isError, retry } = useOrderStatusStores();
  // Called before the early return below, because hooks must run in the same order on each render.
  // It also lets the skill be turned off while the stores are loading or have failed to load.
  const { card, turnOff } = useCardProps("get-order-status", props);
  // An empty list is truthy too, so a workspace without stores gets the form component with its
  // message, not an endless skeleton.
  if (stores) return <OrderStatusStoresForm {...props} stores={stores} />;
  return (
    <SalesSkillCard {...card} footer={turnOff}>
      {isError ? (
        <Alert kind="error" variant="inline" primaryButton={{ children: "Try again", onClick: retry }}>
          Couldn't load your stores.
        </Alert>
      ) : (
        <SkeletonText animated width="100%" height={56} />
      )}
    </SalesSkillCard>
  );
}

function OrderStatusStoresForm({ stores, ...props }: SalesSkillFormProps & { stores: ConnectedStore[] }) {
  // Needs the stores from its first call, which is why this is a component that mounts only once
  // they are there.
  const form = useOrderStatusForm(stores);
  const saveSkill = useSaveSkill();
  return (
    <FormCard
      {...props}
      skillId="get-order-status"
      form={form}
      canSubmit={form.watch("storeId") !== ""}
      submitOptions={{
        ...SAVED,
        // An edit can be submitted only while the skill is on, so the new values are always sent
        // as enabled. The opened values keep their own flag.
        onSubmit: (values, opened) =>
          saveSkill(toOrderStatusSkill({ ...values, enabled: true }), toOrderStatusSkill(opened)),
      }}
    >
      {stores.length > 0 ? (
        <OrderStatusFields form={form} stores={stores} />
      ) : (
        <Text as="div">No Shopify store is connected.</Text>
      )}
    </FormCard>
  );
}

export function ProductsForm(props: SalesSkillFormProps) {
  const data = useProductCatalogData();
  // As with order status, this gives the card its switch even before the catalog data is there.
  const { card, turnOff } = useCardProps("shopify-sales-advisor", props);
  // The form starts from what is saved, which the switch and the setup dialog change as well.
  if (data.isLoaded) return <CatalogForm key={props.status} {...props} data={data} />;
  // Reached only without loaded data: a failure offers the error content, anything else the
  // skeleton.
  return (
    <SalesSkillCard {...card} footer={turnOff}>
      {data.isCatalogError ? <CatalogError data={data} /> : <SkeletonText animated width="100%" height={72} />}
    </SalesSkillCard>
  );
}

/**
 * A catalog error may also come with loaded data. It is then shown above the sources, and the form
 * stays in place.
 */
function CatalogForm({ data, ...props }: SalesSkillFormProps & { data: ProductCatalogData }) {
  const { form, canSubmit, submitOptions } = useCatalogForm(data);
  return (
    <FormCard {...props} skillId="shopify-sales-advisor" {...{ form, canSubmit, submitOptions }}>
      {data.isCatalogError && <CatalogError data={data} />}
      <CatalogSources form={form} data={data} />
    </FormCard>
  );
}

/** Its settings depend on what the store allows, so they open in a dialog. */
export function UpsellSettings({ agentId, onSetUp, ...card }: SalesSkillFormProps & { agentId: string }) {
  const canManage = useCanManageAiAgents();
  // Used here for turning off only, hence the fixed false in the toast. Going on happens through
  // the setup dialog.
  const { mutate, isPending } = useSwitchSalesSkill({
    onSuccess: () => void showToast({ kind: "success", content: describeSwitch(false) }),
    onError: () => void showToast({ kind: "error", content: SAVED.errorMessage }),
  });
  // No header action is passed, and none is needed: useSalesSkillStatuses gives upselling either
  // active or early access, never inactive. So the button inside the card isn't locked, and its
  // label tells a first setup from a later change.
  return (
    <SalesSkillCard
      {...card}
      skillId={UPSELL_CART}
      footer={
        canManage && (
          <Button loading={isPending} onClick={() => mutate({ agentId, isOn: false })}>
            Turn off
          </Button>
        )
      }
    >
      <Text as="div">
        AI Agent suggests the products that you have paired in your store, and can add one of its discounts.
      </Text>
      <div>
        <Button disabled={!canManage} onClick={onSetUp}>
          {card.status === SalesSkillStatus.Active ? "Change settings" : "Set up"}
        </Button>
      </div>
    </SalesSkillCard>
  );
}
