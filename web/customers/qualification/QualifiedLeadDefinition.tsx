/*
 * Lists the fields that qualify a lead and opens the modals that add, edit or remove one.
 * `useQualifiedLeadFields` joins two queries, the property definitions and the segments, into that
 * list. The component keeps no copy of it: its only state is which modal is open, and the tags and
 * the button do no more than set that state. Changes are left to the modals, and the list follows
 * the queries' data.
 */
import { useState } from "react";
import { CreateCustomFieldModal } from "@/customer-details/fields/definition/CreateCustomFieldModal";
import { DetailsError } from "@/customer-details/panel/DetailsPlaceholders";
import { Button } from "@/design-system/button/Button";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { InfoNote } from "@/design-system/tooltip/InfoNote";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Add } from "@/icons/lib/Add";
import { track } from "@/services/analytics/analytics.instance";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { CustomerFieldCategory, isListedField } from "@/services/customer-data/fields/use-customer-field-category";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { definitionUsesProperty } from "@/services/customer-data/segments/segment-tree";
import { findQualifiedLeadSegment, segmentDefinitionsQuery } from "@/services/customer-data/segments/segments.list";
import styles from "./Qualification.module.css";
import { QualificationCollectionGuidance } from "./QualificationCollectionGuidance";
import {
  EditQualificationFieldModal,
  QUALIFICATION_LOCATION,
  RemoveQualificationFieldModal,
} from "./QualificationFieldModals";

/** The fields in the rule of the qualified-lead segment. */
export function useQualifiedLeadFields() {
  const definitions = customerPropertyDefinitionsQuery.useQuery();
  const segments = segmentDefinitionsQuery.useQuery();
  // Undefined until the segments have loaded, and when there is no qualified-lead segment. The
  // filter below then lets nothing through, so the list is empty instead of holding every
  // definition. With definitions A, B and C, a rule that uses A and C, and C not being a listed
  // field, the result is just A.
  const rule = findQualifiedLeadSegment(segments.data)?.definition;
  // The list needs both queries, so the flags are merged: one that is pending or has failed is
  // enough to set them. `isLoadingError` is about a first load, so a failed refetch doesn't
  // replace fields that are already shown.
  const queries = [definitions, segments];
  return {
    fields:
      definitions.data?.filter((field) => rule && isListedField(field) && definitionUsesProperty(rule, field.id)) ?? [],
    isPending: queries.some(({ isPending }) => isPending),
    hasFailed: queries.some(({ isLoadingError }) => isLoadingError),
    // Refetches both queries, even if just one failed, so the caller needn't know which it was.
    retry: () => void Promise.all(queries.map(({ refetch }) => refetch())),
  };
}

/**
 * Only editing and removing concern an existing field, so `modal.field` can be read only after
 * `type` has been checked.
 */
type OpenModal = { type: "add" } | { type: "edit" | "remove"; field: CustomerPropertyDefinition };

export function QualifiedLeadDefinition() {
  const { fields, isPending, hasFailed, retry } = useQualifiedLeadFields();
  // A single state means that two of these modals can't be open together. Undefined means that
  // none is.
  const [modal, setModal] = useState<OpenModal>();
  const close = () => setModal(undefined);

  function addField(): void {
    // Counts the press of the button, whether or not a field is created afterwards.
    track().addQualificationFieldClicked({ click_source: "add_field_button", location: QUALIFICATION_LOCATION });
    setModal({ type: "add" });
  }

  function renderFields() {
    // Failure is checked before pending, because both flags are true when one query has failed and
    // the other still runs. The error and its retry then show at once, not after the skeleton.
    if (hasFailed) return <DetailsError message="Couldn't load the qualification fields." onRetry={retry} />;
    if (isPending) return <SkeletonText animated width={240} height={32} />;
    // With no fields this leaves just the button, so the first field can still be added.
    return (
      <div className={styles.fields}>
        {fields.map((field) => (
          <Tag
            key={field.id}
            size="lg"
            mode="interactive"
            className={styles.field}
            removeLabel={`Remove ${field.name}`}
            onClick={() => setModal({ type: "edit", field })}
            onRemove={() => setModal({ type: "remove", field })}
          >
            <OverflowTooltipText text={field.name} />
          </Tag>
        ))}
        <Button size="sm" icon={Add} onClick={addField}>
          Add field
        </Button>
      </div>
    );
  }

  // The guidance below the card is rendered in every state, so it must accept an empty list while
  // the fields load. Editing passes on only the field's id, whereas removing passes the definition
  // as it was at the click.
  return (
    <>
      <div className={styles.card}>
        <div className={styles.inline}>
          <Text as="div" bold>
            Define a qualified lead
          </Text>
          <InfoNote text="About qualified leads">
            A lead becomes qualified once these customer details are collected.
          </InfoNote>
        </div>
        {renderFields()}
      </div>
      <QualificationCollectionGuidance fields={fields} />
      {modal?.type === "add" && (
        <CreateCustomFieldModal
          location={QUALIFICATION_LOCATION}
          placement="settings"
          fieldCategory={CustomerFieldCategory.Qualification}
          onClose={close}
        />
      )}
      {modal?.type === "edit" && <EditQualificationFieldModal definitionId={modal.field.id} onClose={close} />}
      {modal?.type === "remove" && <RemoveQualificationFieldModal definition={modal.field} onClose={close} />}
    </>
  );
}
