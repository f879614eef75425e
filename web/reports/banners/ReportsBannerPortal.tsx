import styles from "./ReportsBannerPortal.module.css";

/** The slot that `BannerRenderer` renders a banner into. It takes no room while it is empty. */
export function ReportsBannerPortal({ portalId }: { portalId: "content-top" | "header" }) {
  return <div id={portalId} className={styles.slot} />;
}
