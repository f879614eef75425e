/*
 * Renders scenarios as a virtual list inside its own scrolling element, with faded edges and an
 * optional footer after the rows. The caller supplies the keys and the rows, so both tabs can use
 * it for their own types.
 */
import { useMergeRefs } from "@floating-ui/react";
import { type ReactNode, useState } from "react";
import { Virtuoso } from "react-virtuoso";
import { classNames } from "@/design-system/class-names";
import { useScrollFade } from "@/design-system/measurement/use-scroll-fade";
import styles from "./PlaygroundScenarios.module.css";

interface ScenarioListProps<Scenario> {
  label: string;
  scenarios: readonly Scenario[];
  getKey: (scenario: Scenario, index: number) => string;
  renderScenario: (scenario: Scenario, isLast: boolean) => ReactNode;
  /**
   * Runs when scrolling reaches the last row; a list without pages leaves it out.
   */
  onEndReached?: () => void;
  footer?: ReactNode;
  /**
   * Makes the whole list inert and busy, the footer included.
   */
  isRefreshing?: boolean;
  /** The scenarios appear one after another. */
  isRevealed?: boolean;
}

export function ScenarioList<Scenario>({
  label,
  scenarios,
  getKey,
  renderScenario,
  onEndReached,
  footer,
  isRefreshing = false,
  isRevealed = false,
}: ScenarioListProps<Scenario>) {
  const fade = useScrollFade();
  // State and not a ref: Virtuoso needs the element as its scroll parent, and setting the state
  // causes the second render in which it can mount.
  const [scroller, setScroller] = useState<HTMLElement | null>(null);
  // One element serves both the fade measurement and the virtual list.
  const attach = useMergeRefs([fade.ref, setScroller]);
  return (
    // biome-ignore lint/a11y/useSemanticElements: the rows of a virtual list aren't its children.
    <div
      ref={attach}
      role="list"
      aria-label={label}
      aria-busy={isRefreshing}
      inert={isRefreshing}
      data-top-fade={fade.isTopFade}
      data-bottom-fade={fade.isBottomFade}
      className={classNames(
        styles.list,
        isRefreshing && styles["list--refreshing"],
        isRevealed && styles["list--revealed"],
      )}
      onScroll={fade.onScroll}
    >
      {scroller && (
        <Virtuoso
          customScrollParent={scroller}
          data={scenarios}
          computeItemKey={(index, scenario) => getKey(scenario, index)}
          endReached={onEndReached}
          itemContent={(index, scenario) => (
            // biome-ignore lint/a11y/useSemanticElements: see above.
            <div role="listitem">{renderScenario(scenario, index === scenarios.length - 1)}</div>
          )}
        />
      )}
      {footer}
    </div>
  );
}
