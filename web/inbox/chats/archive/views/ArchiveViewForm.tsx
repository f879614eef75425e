/*
 * Provides the dialog that names a view and sets who can see it, both for saving new views and for
 * editing existing ones. The exported modals differ in where the filters come from: the list on
 * screen for a new view, the stored query string for an existing one. Both pass them to one form,
 * which lists them and picks between creating, renaming and moving the view. A view that is added
 * or moved gets a new id, and the form then navigates to it.
 */
import { useState } from "react";
import { useNavigate } from "react-router";
import { z } from "zod";
import { Flex } from "@/design-system/flex/Flex";
import { SwitchField, TextField } from "@/design-system/form/bound-fields";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { Link } from "@/design-system/link/Link";
import { LIST_OPERATOR_LABELS } from "@/design-system/multi-select-filter/list-filter-value";
import { Text } from "@/design-system/text/Text";
import { helpArticleUrl } from "@/foundation/links/help-article-url";
import { track } from "@/services/analytics/analytics.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import {
  type ArchiveView,
  changeArchiveViewVisibility,
  createArchiveView,
  isEntryFull,
  readArchiveViewsEntry,
  updateArchiveView,
} from "@/services/user-configuration/archive-views";
import { storeQuery } from "@/services/user-configuration/store.get";
import { ViewsLimitReachedTooltip } from "../../../list/ViewsLimitReachedTooltip";
import { type ArchiveSection, useArchiveRouteConfig } from "../archive-section";
import { toKitOperator } from "../chips/ArchiveFilterChips";
import { isListFilter, useFilterOptions } from "../chips/filter-options";
import { archiveFilterLooks } from "../filters/archive-filter-looks";
import {
  AiResolutionStatus,
  type ArchiveFilterKey,
  type ArchiveFilters,
  getAppliedKeys,
  type ListFilterKey,
} from "../filters/archive-filters";
import { archiveFiltersToQuery, readArchiveFiltersFromUrl } from "../filters/archive-filters-url";
import { summarizeArchiveFilterValue } from "../filters/summarize-filter-value";
import { useArchiveFilters } from "../filters/use-archive-filters";
import { getArchiveViewPath } from "./use-archive-views";
import { describeView, VIEW_MESSAGES } from "./view-feedback";

const MAX_NAME_LENGTH = 100;

/**
 * A name made of spaces alone fails here, which keeps the submit button disabled.
 */
const schema = z.object({ label: requiredText("Enter a name for the view."), isShared: z.boolean() });
type Values = z.output<typeof schema>;

/**
 * Key narrows the filter for list filters, whose options can be looked up by name.
 */
interface FilterLineProps<Key> {
  filters: ArchiveFilters;
  filter: Key;
  getName?: (id: string) => string;
}

function FilterLine({ filters, filter, getName }: FilterLineProps<ArchiveFilterKey>) {
  const values = summarizeArchiveFilterValue(filters, filter, getName);
  const { filterOperator } = filters[filter];
  // A single value without an operator reads "is". With several values, or with an operator set,
  // the label of that operator is used, so the line matches the wording of the filter chips.
  const verb = filterOperator || values.length > 1 ? LIST_OPERATOR_LABELS[toKitOperator(filterOperator)] : "is";
  return (
    <Text as="div" size="sm">
      {archiveFilterLooks[filter].name} {verb} <strong>{values.join(", ")}</strong>
    </Text>
  );
}

/**
 * A component of its own because the names come from a hook, which can't be called for only some
 * of the filters within the form's loop.
 */
function ListFilterLine(props: FilterLineProps<ListFilterKey>) {
  return <FilterLine {...props} getName={useFilterOptions(props.filter).getName} />;
}

interface ArchiveViewFormProps {
  /** The view that is edited; without it a new one is saved. */
  view?: ArchiveView;
  /**
   * Where the switch starts; it has no effect for an agent who may not share.
   */
  startsShared: boolean;
  /**
   * Listed in the dialog, and stored only with a new view. An edit changes the name and the
   * visibility, not the filters.
   */
  filters: ArchiveFilters;
  onClose: () => void;
}

function ArchiveViewForm({ view, startsShared, filters, onClose }: ArchiveViewFormProps) {
  const canShare = usePermission(Permission.ManageSharedValues);
  const navigate = useNavigate();
  // Fixed for the life of the form, so that a second attempt after a failure writes under the same
  // id and doesn't add another view.
  const [newId] = useState(() => crypto.randomUUID());
  // Taken from the first render, so a refetch that changes or removes the view while the dialog is
  // open doesn't reset what the agent has typed.
  const [saved] = useState({ label: view?.label ?? "", isShared: canShare && startsShared });
  const form = useSchemaForm({ schema, saved });
  const isShared = form.watch("isShared");
  // True for a new view, because undefined equals neither switch position, and for an existing
  // view whose switch was moved. In both cases an entry gains a view under newId. A plain rename
  // gives false.
  const addsView = isShared !== view?.isShared;

  const { data: store } = storeQuery.useQuery();
  // Private and shared views live in separate entries, so the limit that counts is that of the
  // entry the switch points to now. Moving the switch can block or unblock the submit button.
  const entry = store ? readArchiveViewsEntry(store, isShared) : null;
  // A rename adds nothing, so a full entry doesn't block it. An entry that already holds newId
  // doesn't block either: an earlier attempt has taken that place, and repeating it needs no
  // further room.
  const isBlocked = addsView && isEntryFull(entry) && !entry?.views[newId];
  const keys = getAppliedKeys(filters);

  function save({ label }: Values, opened: Values): Promise<void> {
    track()[view ? "viewEdited" : "viewSaved"](describeView(isShared, keys));
    if (!view) return createArchiveView({ id: newId, label, isShared, filters: archiveFiltersToQuery(filters) });
    // The base carries the name the form opened with, so an untouched name counts as unchanged and
    // a colleague's rename survives. Opened and submitted as "Unhappy" while the store has come to
    // say "Theirs", the view stays "Theirs".
    const before = { ...view, label: opened.label };
    // Changing the visibility moves the view to the other entry under newId; a rename keeps its id
    // and its place.
    return addsView ? changeArchiveViewVisibility(before, { id: newId, label }) : updateArchiveView(before, { label });
  }

  return (
    <FormModal
      form={form}
      title={view ? "Edit chat view" : "Save chat view"}
      submitLabel={view ? "Update view" : "Save view"}
      submitWhen="valid"
      submitBlockedReason={isBlocked ? <ViewsLimitReachedTooltip isViewShared={isShared} /> : undefined}
      footerStart={
        <Link href={helpArticleUrl("create-and-manage-chat-views")} target="_blank" rel="noreferrer noopener">
          Need help?
        </Link>
      }
      {...VIEW_MESSAGES[view ? "update" : "create"]}
      onSubmit={save}
      onDone={() => {
        onClose();
        // Replaces the address, so that Back doesn't lead to a view that has just moved away. A
        // rename stays where it is.
        if (addsView) void navigate(getArchiveViewPath(newId), { replace: true });
      }}
      onClose={onClose}
    >
      <TextField
        control={form.control}
        name="label"
        labelText="Name"
        placeholder="Enter view name"
        inputSize="sm"
        maxLength={MAX_NAME_LENGTH}
        autoComplete="off"
        data-1p-ignore
        description={canShare ? undefined : "View will be visible only to you"}
      />
      {canShare && (
        <SwitchField
          control={form.control}
          name="isShared"
          labelText={view ? "Shared view" : "Save as shared view"}
          description="All users will have access"
        />
      )}
      <Flex direction="column" alignItems="flex-start" gap="var(--spacing-1)">
        <Text as="div" size="sm" bold>
          Filters
        </Text>
        {keys.map((key) =>
          isListFilter(key) ? (
            <ListFilterLine key={key} filters={filters} filter={key} />
          ) : (
            <FilterLine key={key} filters={filters} filter={key} />
          ),
        )}
      </Flex>
    </FormModal>
  );
}

/** A saved view opens in the plain archive, so it has to spell out what its section implied. */
function withSectionFilters(
  filters: ArchiveFilters,
  { forcedFilters, isAiAgentSection }: ArchiveSection,
): ArchiveFilters {
  // Other sections force nothing that a view would have to record here.
  if (!isAiAgentSection) return filters;
  // What the section forces comes first, then the agent's own choice, then SHOW_ALL. Saving from
  // the solved section therefore stores the resolved status even though the address doesn't
  // mention it.
  const resolution =
    forcedFilters.aiResolutionStatus ?? filters.aiResolutionStatus.value ?? AiResolutionStatus.SHOW_ALL;
  // Marked as selected even if the agent never applied them, because no section supplies them once
  // the view is open.
  return {
    ...filters,
    aiResolutionStatus: { isSelected: true, value: resolution },
    saleStatus: { isSelected: true, value: forcedFilters.saleStatus ?? filters.saleStatus.value },
  };
}

export function SaveArchiveViewModal({ isShared, onClose }: { isShared: boolean; onClose: () => void }) {
  const filters = withSectionFilters(useArchiveFilters().filters, useArchiveRouteConfig());
  return <ArchiveViewForm startsShared={isShared} filters={filters} onClose={onClose} />;
}

export function EditArchiveViewModal({ view, onClose }: { view: ArchiveView; onClose: () => void }) {
  // Uses the stored filters and not those on the list, so unsaved changes to the list don't show
  // up in this dialog.
  const filters = readArchiveFiltersFromUrl(new URLSearchParams(view.filters));
  return <ArchiveViewForm view={view} startsShared={view.isShared} filters={filters} onClose={onClose} />;
}
