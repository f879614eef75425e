import { Popover } from "@/design-system/popover/Popover";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { noop } from "@/foundation/async/noop";
import { splitCommaList } from "@/foundation/validation/email";
import styles from "./ApiAccess.module.css";

function ScopesPreview({ label, scopes }: { label: string; scopes: readonly string[] }) {
  return (
    <Popover
      portal
      ariaLabel="Access scopes"
      triggerRenderer={
        <Tag size="sm" mode="interactive" onClick={noop}>
          {label}
        </Tag>
      }
    >
      <div className={styles.popover}>
        <Text as="ul" size="sm" className={styles.preview}>
          {scopes.map((scope) => (
            <li key={scope}>{scope}</li>
          ))}
        </Text>
      </div>
    </Popover>
  );
}

/** The scopes in a table: a single one by its name, more as their number, which opens the list. */
export function ScopesCell({ scopes }: { scopes: readonly string[] }) {
  const [only] = scopes;
  if (only === undefined) return null;
  if (scopes.length === 1) return <Tag size="sm">{only}</Tag>;
  return <ScopesPreview label={`${scopes.length} scopes`} scopes={scopes} />;
}

/** How many characters of scopes a line holds. */
const BUDGET = 200;
const SEPARATOR = ", ";

/** The scopes that fit into one line, and those that don't. */
function splitScopesByBudget(scopeText: string): { shown: string[]; hidden: string[] } {
  const scopes = splitCommaList(scopeText);
  let cost = 0;
  const firstHidden = scopes.findIndex((scope, at) => {
    cost += scope.length + (at > 0 ? SEPARATOR.length : 0);
    return cost > BUDGET;
  });
  return firstHidden < 0
    ? { shown: scopes, hidden: [] }
    : { shown: scopes.slice(0, firstHidden), hidden: scopes.slice(firstHidden) };
}

/** A token's scopes on one line. */
export function PersonalAccessTokensScopes({ scope }: { scope: string }) {
  const { shown, hidden } = splitScopesByBudget(scope);
  return (
    <Text as="span" className={styles.summary}>
      {shown.join(SEPARATOR)}
      {hidden.length > 0 && (
        <>
          {shown.length > 0 && ","} <ScopesPreview label={`+${hidden.length} more`} scopes={hidden} />
        </>
      )}
    </Text>
  );
}
