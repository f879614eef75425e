/*
 * Draws the icons of the given applications in their order, as decoration that screen readers
 * skip.
 */
import { Icon } from "@/design-system/icon/Icon";
import type { WorkflowApp } from "@/services/workflows/workflows-api.types";
import { getWorkflowAppLook } from "../apps/workflow-app-looks";
import styles from "./starter.module.css";

/** The applications of an example, beside its name. */
export function AppLogos({ apps }: { apps: readonly WorkflowApp[] }) {
  return (
    <span aria-hidden className={styles.logos}>
      {apps.map((app) => {
        // An application without a look is left out. The application is also the key, so the list
        // must not repeat one.
        const look = getWorkflowAppLook(app);
        return look && <Icon key={app} source={look.icon} size="small" />;
      })}
    </span>
  );
}
