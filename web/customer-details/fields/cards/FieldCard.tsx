/*
 * Surrounds the rows of a card with the ways to add a field: a header action, suggestions and a
 * dialog. `useCustomerFieldCreation` runs the creation, and the detail panels store remembers
 * which cards are open. Before a field is created, the card's present open state may be stored;
 * after one is created in the dialog, the card that holds it is opened.
 */
import { type ComponentProps, type ReactNode, useContext, useRef } from "react";
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { usePropertyQualification } from "@/services/customer-data/fields/use-property-qualification";
import { useDetailPanelsStore } from "@/stores/detail-panels";
import { DraggableDetailsCard } from "../../panel/DraggableDetailsCard";
import { DetailsCardContext } from "../../panel/details-card-context";
import { CUSTOMER_CONTEXT_CARD_ID, type FieldCardProps, QUALIFICATION_CARD_ID } from "./field-card.types";
import { PropertySuggestions } from "./PropertySuggestions";
import { type FieldEntryPoint, useCustomerFieldCreation } from "./use-customer-field-creation";

/**
 * Loaded only when the dialog is first rendered, so the card doesn't bring the form's code with
 * it. The loader resolves to the component itself, not to its module.
 */
const CreateCustomFieldModal = lazyWithRetry(
  async () => (await import("../definition/CreateCustomFieldModal")).CreateCustomFieldModal,
);

type CardProps = Pick<ComponentProps<typeof DraggableDetailsCard>, "id" | "label" | "toggleAriaLabel">;

/** What the qualification card and the customer context card share: the ways to add a field. */
export function FieldCard({
  entryPoint,
  card,
  source,
  children,
}: {
  entryPoint: FieldEntryPoint;
  card: CardProps;
  source: FieldCardProps;
  children: ReactNode;
}) {
  // Without a separate preview customer, the dialog previews the field with the customer on
  // display.
  const { canManage, definitions, location, customer, previewCustomer = customer } = source;
  const { section, panelId, autoExpansion } = useContext(DetailsCardContext);
  const { isFlagOn } = usePropertyQualification();
  // A ref and not state, because it is only read when a field is about to be created, and a change
  // needs no render. It is false until the card reports its open state.
  const isOpen = useRef(false);
  const creation = useCustomerFieldCreation({
    entryPoint,
    location,
    // With its first field the card stops opening by itself, and goes back to its stored state.
    onBeforeCreateField() {
      // Stores what the agent sees now. If the card had opened by itself, true is stored, and it
      // stays open once it no longer expands on its own. Without a section or panel id there is no
      // place to store it.
      if (autoExpansion && section && panelId)
        useDetailPanelsStore.getState().setPanelState(section, panelId, isOpen.current);
    },
  });

  function handleOpenState(isNowOpen: boolean): void {
    isOpen.current = isNowOpen;
  }

  /** The field may belong to the other card, which would close with its first field. */
  function revealField(isInQualification: boolean): void {
    // With the flag on, a field outside the qualification goes to the context card. With the flag
    // off, the qualification card is the target for both kinds.
    const cardId = isFlagOn && !isInQualification ? CUSTOMER_CONTEXT_CARD_ID : QUALIFICATION_CARD_ID;
    // Uses the target card's id and not `panelId`, which names the card around this code and may
    // be the wrong one.
    if (section) useDetailPanelsStore.getState().setPanelState(section, cardId, true);
  }

  // The dialog is a sibling of the card, so it doesn't depend on the card's content staying
  // mounted. `canManage` decides whether the header action and the suggestions are offered.
  return (
    <>
      <DraggableDetailsCard
        {...card}
        isLazy
        headerAction={canManage ? creation.headerAction : undefined}
        onOpenStateChange={handleOpenState}
      >
        {children}
        {canManage && (
          <PropertySuggestions
            context={entryPoint}
            fieldCount={definitions.length}
            onCreatePreset={creation.onCreatePreset}
            onCreateOwn={creation.onOpenCreateModal}
          />
        )}
      </DraggableDetailsCard>
      {creation.isCreateModalOpen && (
        <LazyDialog onClose={creation.onCloseCreateModal} errorMessage="Couldn't open the form. Try again.">
          <CreateCustomFieldModal
            location={location}
            qualificationDefaultChecked={entryPoint === "qualification"}
            previewCustomer={previewCustomer}
            onFieldCreated={(_, isInQualification) => revealField(isInQualification)}
            onClose={creation.onCloseCreateModal}
          />
        </LazyDialog>
      )}
    </>
  );
}
