/*
 * Shows the viewer's sales skills as cards with a count of the active ones, and guards against
 * leaving with unsaved edits. Which card is open is decided by the parent through
 * SalesSkillSelection, while the edited skills are collected here. Each form reports whether it is
 * dirty through SkillEntry into changedIds, and DiscardChangesModal asks for confirmation while
 * that set isn't empty. The first setup of a skill runs in SkillSettingsDialog.
 */
import { type ComponentType, useCallback, useState } from "react";
import { useParams } from "react-router";
import { DiscardChangesModal } from "@/design-system/discard-changes-modal/DiscardChangesModal";
import { Heading } from "@/design-system/heading/Heading";
import { Text } from "@/design-system/text/Text";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { SkillSettingsDialog } from "../../skills/SkillSettingsDialog";
import { useSkillModalParam } from "../../skills/use-skill-modal-param";
import {
  DiscountForm,
  OrderStatusForm,
  ProductsForm,
  type SalesSkillFormProps,
  UpsellSettings,
} from "./SalesSkillForms";
import styles from "./SalesSkills.module.css";
import { type SalesSkillId, SalesSkillStatus, useSalesSkillIds, useSalesSkillStatuses } from "./sales-skills";

const FORMS: Record<SalesSkillId, ComponentType<SalesSkillFormProps & { agentId: string }>> = {
  "shopify-sales-advisor": ProductsForm,
  "get-order-status": OrderStatusForm,
  "discount-code": DiscountForm,
  "upsell-cart": UpsellSettings,
};

export interface SalesSkillSelection {
  /**
   * Null while all cards are closed.
   */
  selectedSkillId: SalesSkillId | null;
  onSelectedSkillChange: (skillId: SalesSkillId | null) => void;
}

/** The skills that an AI agent sells with. At most one is open. */
export function SalesEngine({ selectedSkillId, onSelectedSkillChange }: SalesSkillSelection) {
  const { agentId = "" } = useParams();
  const ids = useSalesSkillIds();
  const statuses = useSalesSkillStatuses(agentId);
  // Counts visible skills only, and early access isn't active: with two on, one off and one in
  // early access it reads "2 of 4 active".
  const activeCount = ids.filter((id) => statuses[id] === SalesSkillStatus.Active).length;
  const [changedIds, setChangedIds] = useState<ReadonlySet<SalesSkillId>>(new Set());
  const { currentModal, openModal, closeModal } = useSkillModalParam({
    canOpen: useCanManageAiAgents(),
    hasAccessToZideVazOnly: usePermission(Permission.AccessToZideVazOnly),
  });
  // Needs a stable identity, because the effect in FormCard depends on it. A new function on each
  // render would make that effect clean up and report again every time.
  const markChanged = useCallback(
    (id: SalesSkillId, isDirty: boolean) =>
      setChangedIds((changed) => {
        // Handing back the same set tells React that nothing changed, for example when a form
        // reports clean on mount.
        if (changed.has(id) === isDirty) return changed;
        // Builds a new set, as React compares state by reference and would miss a change made in
        // place.
        return new Set(isDirty ? [...changed, id] : [...changed].filter((other) => other !== id));
      }),
    [],
  );

  // The modal compares pathnames only, so a navigation that changes just the query string isn't
  // held up by unsaved edits. The dialog is keyed by its skill and starts afresh for another one.
  return (
    <section aria-label="Your sales engine" className={styles.section}>
      <div className={styles.heading}>
        <Heading as="h2" size="xs">
          Your sales engine
        </Heading>
        <Text size="sm" className={styles.secondary}>
          {activeCount} of {ids.length} active
        </Text>
      </div>
      <ul className={styles.cards}>
        {ids.map((id) => (
          <SkillEntry
            key={id}
            id={id}
            agentId={agentId}
            status={statuses[id]}
            isOpen={id === selectedSkillId}
            onOpenChange={(isOpen) => onSelectedSkillChange(isOpen ? id : null)}
            onSetUp={() => openModal(id)}
            onMarkChanged={markChanged}
          />
        ))}
      </ul>
      <SkillSettingsDialog key={currentModal} selectedSkill={currentModal} onClose={closeModal} />
      <DiscardChangesModal
        hasUnsavedChanges={changedIds.size > 0}
        shouldBlockNavigation={({ currentLocation, nextLocation }) =>
          currentLocation.pathname !== nextLocation.pathname
        }
      />
    </section>
  );
}

interface SkillEntryProps extends Omit<SalesSkillFormProps, "onDirtyChange"> {
  id: SalesSkillId;
  agentId: string;
  onMarkChanged: (id: SalesSkillId, isDirty: boolean) => void;
}

/**
 * Binds the skill's id to the shared callback. It is a component of its own because useCallback
 * can't be called inside the map over the ids.
 */
function SkillEntry({ id, onMarkChanged, ...props }: SkillEntryProps) {
  const SkillForm = FORMS[id];
  const onDirtyChange = useCallback((isDirty: boolean) => onMarkChanged(id, isDirty), [id, onMarkChanged]);
  return <SkillForm {...props} onDirtyChange={onDirtyChange} />;
}
