/*
 * Gives the forms of the SMS area one page frame, with the channel and width fixed, and gives
 * their steps a heading with optional muted text.
 */
import type { ComponentProps, ReactNode } from "react";
import { Heading } from "@/design-system/heading/Heading";
import { Text } from "@/design-system/text/Text";
import { smsPaths } from "@/foundation/paths/sms-paths";
import { ChannelPage } from "../kit/ChannelPage";
import styles from "./Sms.module.css";

export const BACK_TO_SMS_SETTINGS = { to: smsPaths.base, label: "Back to SMS settings" };

/** A form of the SMS area, with a way back to the numbers. */
export function SmsSubPage(props: Pick<ComponentProps<typeof ChannelPage>, "title" | "back" | "children">) {
  // The props are spread last, so a back link from the caller replaces the default one; a caller
  // that leaves it out keeps the way to the settings.
  return <ChannelPage channel="sms" width="form-md" back={BACK_TO_SMS_SETTINGS} {...props} />;
}

export function StepIntro({ title, children }: { title: string; children?: ReactNode }) {
  return (
    <div className={styles.intro}>
      <Heading as="h2" size="xs">
        {title}
      </Heading>
      {children && <Text className={styles.muted}>{children}</Text>}
    </div>
  );
}
