/*
 * Renders a searchable set of scope groups in which the user picks access levels. The selection is
 * owned by the caller and changes only through onChange; the search text and the open groups are
 * kept here. Typing filters the model, and the filtered result decides which groups and
 * subsections appear and which of two sets controls whether a group is open.
 */
import { type ReactNode, useMemo, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { FieldError } from "@/design-system/field/FieldError";
import { SearchInput } from "@/design-system/search-input/SearchInput";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { Text } from "@/design-system/text/Text";
import type { AccessScopeSelection, AccessScopesModel } from "@/services/accounts/scopes/access-scopes.types";
import styles from "./AccessScopesSelector.module.css";
import {
  countSelectedScopes,
  filterAccessScopesModel,
  listScopeRows,
  normalizeScopeQuery,
} from "./access-scopes-model";
import { ScopeGroupCard } from "./ScopeGroupCard";
import { SelectedScopesTag } from "./SelectedScopesTag";

interface LabelProps {
  label: string;
  description?: string;
}

/**
 * Shared with the skeleton, so the label and the description stay in place when loading ends.
 */
function Header({ label, description, children }: LabelProps & { children?: ReactNode }) {
  return (
    <div>
      <div className={styles.heading}>
        <Text as="div" size="sm" bold>
          {label}
        </Text>
        {children}
      </div>
      {description && (
        <Text as="div" size="sm" className={styles.description}>
          {description}
        </Text>
      )}
    </div>
  );
}

interface AccessScopesSelectorProps extends LabelProps {
  model: AccessScopesModel;
  value: AccessScopeSelection;
  /**
   * Receives the whole new selection, not just the change.
   */
  onChange: (selection: AccessScopeSelection) => void;
  error?: string;
  disabled?: boolean;
}

/**
 * Works on a copy, because React ignores a state update that hands back the same Set. delete
 * returns false for an id that isn't there, and then it is added: toggling b in a, b gives a, and
 * toggling it again gives a, b.
 */
const toggleIn = (ids: ReadonlySet<string>, id: string): ReadonlySet<string> => {
  const result = new Set(ids);
  if (!result.delete(id)) result.add(id);
  return result;
};

/**
 * One shared empty set can serve as the initial value of both states and for resetting, since
 * toggleIn never changes the set it is given.
 */
const NO_GROUPS: ReadonlySet<string> = new Set();

/** Chooses what a token or a client may access: a level for each kind of data, or for a whole group. */
export function AccessScopesSelector({
  label,
  description,
  model,
  value,
  onChange,
  error,
  disabled = false,
}: AccessScopesSelectorProps) {
  const [query, setQuery] = useState("");
  // Applies to groups without nested matches, and is left alone by a search, so the groups opened
  // before it are open again afterwards.
  const [openGroups, setOpenGroups] = useState(NO_GROUPS);
  /** Groups with matches are open unless the user has closed them since the search began. */
  const [closedMatches, setClosedMatches] = useState(NO_GROUPS);
  // Recalculated only when the model or the query changes, not when a group is toggled or a level
  // is chosen.
  const { filteredModel, nestedMatchGroupIds } = useMemo(() => filterAccessScopesModel(model, query), [model, query]);

  function search(text: string): void {
    setQuery(text);
    // Compares the normalized texts, so an edit that leaves the effective query as it was doesn't
    // reopen the groups the user has closed.
    if (normalizeScopeQuery(text) !== normalizeScopeQuery(query)) setClosedMatches(NO_GROUPS);
  }

  // The tag and "Clear all" appear only when something is selected, and clearing hands an empty
  // selection to the caller. The count and the tag use the full model, so a search doesn't hide
  // selected scopes from them.
  return (
    <div className={styles.selector}>
      <Header label={label} description={description}>
        {countSelectedScopes(value, model) > 0 && (
          <>
            <SelectedScopesTag rows={listScopeRows(model)} selection={value} />
            <Button kind="plain" size="xs" disabled={disabled} onClick={() => onChange({})}>
              Clear all
            </Button>
          </>
        )}
      </Header>
      <SearchInput
        size="lg"
        showClearIcon
        aria-label="Search access scopes"
        placeholder="Search for scope"
        value={query}
        onChange={search}
        // Enter would submit the form around it.
        onKeyDown={(event) => event.key === "Enter" && event.preventDefault()}
      />
      {filteredModel.groups.length === 0 && normalizeScopeQuery(query) && (
        <EmptyState variant="inline" title="No scopes found" />
      )}
      {filteredModel.groups.map(({ id, subsections }) => {
        // The filtered group may lack subsections, so the whole one is looked up by id and the
        // card gets both: the full group and the subsections to show.
        const group = model.groups.find((whole) => whole.id === id);
        // Decides which set both isOpen and onToggle use; they have to agree, or a click would
        // change a set that isn't being read.
        const hasMatch = nestedMatchGroupIds.has(id);
        return (
          group && (
            <ScopeGroupCard
              key={id}
              group={group}
              shownSubsections={subsections}
              selection={value}
              disabled={disabled}
              isOpen={hasMatch ? !closedMatches.has(id) : openGroups.has(id)}
              onToggle={() =>
                hasMatch ? setClosedMatches(toggleIn(closedMatches, id)) : setOpenGroups(toggleIn(openGroups, id))
              }
              onChange={onChange}
            />
          )
        );
      })}
      {error && (
        <div role="alert">
          <FieldError>{error}</FieldError>
        </div>
      )}
    </div>
  );
}

/**
 * Only keys for the four placeholder rows; the words are not displayed.
 */
const ROWS = ["conversations", "customers", "team", "configuration"];

/**
 * Stands in while the scopes load, in the same wrapper as the selector; the status role lets
 * screen readers announce the loading.
 */
export function AccessScopesSelectorSkeleton(props: LabelProps) {
  return (
    <div className={styles.selector}>
      <Header {...props} />
      <SkeletonWrapper variant="vertical" animated role="status" aria-label="Loading access scopes">
        {ROWS.map((row) => (
          <SkeletonText key={row} width="100%" height={64} />
        ))}
      </SkeletonWrapper>
    </div>
  );
}
