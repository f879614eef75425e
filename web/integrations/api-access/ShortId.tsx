import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import styles from "./ApiAccess.module.css";

const MAX_LENGTH = 16;
const KEPT = 6;

const shortenId = (id: string): string => (id.length > MAX_LENGTH ? `${id.slice(0, KEPT)}…${id.slice(-KEPT)}` : id);

/** An identifier, shortened in its middle; the whole one shows on hover and keyboard focus. */
export function ShortId({ id }: { id: string }) {
  const short = shortenId(id);
  const text = (
    <Text as="span" size="sm" className={styles.id}>
      {short}
    </Text>
  );
  if (short === id) return text;
  return (
    <Tooltip kind="invert" placement="top" portal focusableTrigger triggerRenderer={text}>
      {id}
    </Tooltip>
  );
}
