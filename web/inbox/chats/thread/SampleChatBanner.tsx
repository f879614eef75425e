import { Alert } from "@/design-system/alert/Alert";
import styles from "./ChatThreadContent.module.css";

export function SampleChatBanner() {
  return (
    <Alert kind="info" variant="inline" className={styles.banner}>
      This is an example chat, not a real customer. Try out canned responses, reply suggestions and the other tools.
    </Alert>
  );
}
