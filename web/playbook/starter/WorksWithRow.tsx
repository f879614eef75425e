/*
 * Shows a row of app icons with tooltips and marks the ones in the lit set. The state reaches the
 * stylesheet through data attributes: one on the row and one on each item.
 */
import { useId } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { Apps } from "@/icons/lib/Apps";
import type { WorkflowApp } from "@/services/workflows/workflows-api.types";
import { getWorkflowAppLook } from "../apps/workflow-app-looks";
import styles from "./starter.module.css";

/** The applications that skills work with. Those of the previewed example are lit. */
export function WorksWithRow({ apps, litApps }: { apps: readonly WorkflowApp[]; litApps: ReadonlySet<WorkflowApp> }) {
  // A generated id ties the list to its visible caption, also when several rows are on one page.
  const labelId = useId();
  // The test goes through the listed apps instead of the size of the set: with apps A and B and
  // only C lit, the row stays unfocused.
  return (
    <div className={styles["works-with"]} data-focused={apps.some((app) => litApps.has(app))}>
      <Text size="sm" id={labelId}>
        Works with
      </Text>
      <ul aria-labelledby={labelId} className={styles["works-with__apps"]}>
        {apps.map((app) => {
          // An app without a look falls back to an empty object, and so to the Apps icon and its
          // own value as the label. A look that lacks just one of the two gets the default for
          // that one.
          const { icon = Apps, label = app } = getWorkflowAppLook(app) ?? {};
          return (
            <li key={app} data-lit={litApps.has(app)}>
              <Tooltip
                kind="invert"
                placement="bottom"
                portal
                triggerRenderer={<Icon source={icon} role="img" aria-label={label} tabIndex={0} />}
              >
                {label}
              </Tooltip>
            </li>
          );
        })}
      </ul>
    </div>
  );
}
