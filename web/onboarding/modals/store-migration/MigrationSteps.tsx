/*
 * Draws the two steps of the migration as an ordered list, under the store's name and address or a
 * plain heading when either is absent. The caller passes only the statuses that differ from the
 * defaults, and the status of a step decides its marker, its weight and what assistive technology
 * announces. Nothing here keeps state, so progress shows only when the parent renders with other
 * statuses.
 */
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { Check } from "@/icons/lib/Check";
import { ShopifyColored } from "@/icons/lib/ShopifyColored";
import styles from "./MigrationSteps.module.css";

type StepStatus = "completed" | "current" | "upcoming";

/**
 * The literal keys make StepStatuses demand a status for each of these steps, so a step added here
 * doesn't compile until DEFAULT_STATUSES covers it. The heading's "2 steps" is fixed text and has
 * to change along with the list.
 */
const STEPS = [
  { key: "install-app", label: "Install the new Shopify app", duration: "1 min" },
  { key: "add-widget", label: "Add the widget to your store", duration: "2 min" },
] as const;
type StepStatuses = Record<(typeof STEPS)[number]["key"], StepStatus>;

const DEFAULT_STATUSES: StepStatuses = { "install-app": "current", "add-widget": "upcoming" };

interface MigrationStepsProps {
  storeName?: string;
  storeUrl?: string;
  stepStatuses?: Partial<StepStatuses>;
}

export function MigrationSteps({ storeName, storeUrl, stepStatuses }: MigrationStepsProps) {
  // The later spread wins: { "add-widget": "completed" } alone leaves "install-app" at "current".
  // Without stepStatuses the defaults stand.
  const statuses = { ...DEFAULT_STATUSES, ...stepStatuses };
  return (
    <div className={styles.steps}>
      {storeName && storeUrl ? (
        <div className={styles.store}>
          <Icon source={ShopifyColored} size={24} className={styles.store__logo} />
          <Text bold className={styles.store__text}>
            {storeName}
          </Text>
          <Text size="sm" className={classNames(styles.store__text, styles.store__url)}>
            {storeUrl}
          </Text>
        </div>
      ) : (
        <Text bold>2 steps to connect</Text>
      )}
      <ol className={styles.list}>
        {STEPS.map(({ key, label, duration }, at) => {
          // Upcoming is the unmarked look and adds no modifier class. The index starts at 0, hence
          // the 1 added for the marker.
          const status = statuses[key];
          return (
            <li
              key={key}
              data-status={status}
              aria-current={status === "current" ? "step" : undefined}
              className={classNames(styles.step, status !== "upcoming" && styles[`step--${status}`])}
            >
              <span className={styles.marker}>
                {status === "completed" ? (
                  <Icon source={Check} size="small" aria-label="Completed" />
                ) : (
                  <Text as="span" size="sm" semiBold>
                    {at + 1}
                  </Text>
                )}
              </span>
              <Text as="span" bold={status === "current"}>
                {label}
              </Text>
              <Text as="span" size="sm" className={styles.duration}>
                {duration}
              </Text>
            </li>
          );
        })}
      </ol>
    </div>
  );
}
