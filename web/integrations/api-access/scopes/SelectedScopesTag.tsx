import { Tag } from "@/design-system/tag/Tag";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import {
  ACCESS_SCOPE_LABELS,
  type AccessScopeSelection,
  type ScopeRow,
} from "@/services/accounts/scopes/access-scopes.types";
import styles from "./AccessScopesSelector.module.css";

/** Counts the selected rows and lists them on hover. Absent while there are none. */
export function SelectedScopesTag({ rows, selection }: { rows: readonly ScopeRow[]; selection: AccessScopeSelection }) {
  const selected = rows.flatMap(({ id, name }) => {
    const level = selection[id];
    return level ? [{ id, text: `${name}: ${ACCESS_SCOPE_LABELS[level]}` }] : [];
  });
  if (selected.length === 0) return null;
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only keeps a click on the tag from toggling its group.
    // biome-ignore lint/a11y/useKeyWithClickEvents: as above.
    <span onClick={(event) => event.stopPropagation()}>
      <Tooltip
        kind="invert"
        placement="top"
        portal
        triggerRenderer={
          <Tag kind="info" size="sm" tabIndex={0}>
            {selected.length} selected
          </Tag>
        }
      >
        <ul className={styles.preview}>
          {selected.map(({ id, text }) => (
            <li key={id}>{text}</li>
          ))}
        </ul>
      </Tooltip>
    </span>
  );
}
