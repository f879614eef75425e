/*
 * Shows examples as buttons that preview on hover or focus and accept on click. Which examples are
 * listed and which one is previewed is up to the caller: the list reports ids and gets previewedId
 * back. Its own state is just the turning of the refresh icon.
 */
import { useId, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { Refresh } from "@/icons/lib/Refresh";
import { AppLogos } from "./AppLogos";
import type { ListedExample } from "./skill-example";
import styles from "./starter.module.css";

interface ExamplesListProps {
  heading: string;
  examples: readonly ListedExample[];
  /**
   * Undefined marks no button, and neither does an id that isn't among the examples.
   */
  previewedId: string | undefined;
  onPreview: (id: string) => void;
  /**
   * Runs when the pointer or the focus leaves a button, and doesn't say which button it was.
   */
  onLeave: () => void;
  onAccept: (id: string) => void;
  /** Only with more examples than are shown. */
  onRefresh?: () => void;
}

export function ExamplesList(props: ExamplesListProps) {
  const { heading, examples, previewedId, onPreview, onLeave, onAccept, onRefresh } = props;
  const headingId = useId();
  // A full turn per click leaves the icon upright: the third click sets 3turn. The count keeps
  // growing because going back to 0 would make a transition turn the icon backwards.
  const [turns, setTurns] = useState(0);
  // The container's key is made of the ids, such as "a,b". Other examples, or another order,
  // therefore build the buttons anew instead of reusing them, while the same ids keep them. The
  // refresh button stands outside the container and so keeps its focus.
  return (
    <section aria-labelledby={headingId}>
      <div className={styles.examples__header}>
        <Text as="h2" id={headingId} semiBold className={styles.examples__heading}>
          {heading}
        </Text>
        {onRefresh && (
          <Button
            kind="plain"
            size="xs"
            icon={Refresh}
            iconProps={{ className: styles.refresh, style: { rotate: `${turns}turn` } }}
            aria-label="Show other examples"
            tooltipContent="Show other examples"
            onClick={() => {
              setTurns(turns + 1);
              onRefresh();
            }}
          />
        )}
      </div>
      <div key={examples.map(({ id }) => id).join()} className={styles.examples}>
        {examples.map(({ id, icon, title, apps }) => (
          <button
            key={id}
            type="button"
            data-previewed={id === previewedId}
            className={styles.example}
            onPointerEnter={() => onPreview(id)}
            onFocus={() => onPreview(id)}
            onPointerLeave={onLeave}
            onBlur={onLeave}
            onClick={() => onAccept(id)}
          >
            <Icon source={icon} size="small" />
            <Text semiBold className={styles.example__title}>
              {title}
            </Text>
            {apps.length > 0 && <AppLogos apps={apps} />}
          </button>
        ))}
      </div>
    </section>
  );
}
