import { CampaignsPromoBanner } from "./CampaignsPromoBanner";
import { ChannelsReachTile } from "./ChannelsReachTile";
import { GoalBanner } from "./GoalBanner";
import styles from "./growth-tabs.module.css";
import { Suggestions } from "./suggestions";

/** From the first live channel to the first customers served. */
export const ReachFirstGoalTab = () => (
  <div className={styles.tab}>
    <GoalBanner />
    <ChannelsReachTile />
    <CampaignsPromoBanner />
    <Suggestions />
  </div>
);
