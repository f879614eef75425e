import styles from "./growth-tabs.module.css";
import { RecommendedNextSteps } from "./RecommendedNextSteps";
import { Suggestions } from "./suggestions";

/** What to try once the first customers have been served. */
export const KeepGrowingTab = () => (
  <div className={styles.tab}>
    <RecommendedNextSteps />
    <Suggestions />
  </div>
);
