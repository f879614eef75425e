/*
 * Draws a mock e-mail in which only the sender's name varies. The name comes straight from the
 * prop and the card keeps no state, so a new name shows with the next render. The greeting and the
 * first sentence are fixed text, and placeholder bars stand for the rest of the message.
 */
import { range } from "es-toolkit";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { cssVar } from "@/foundation/react/css-var";
import { CaretDownFilled } from "@/icons/lib/CaretDownFilled";
import { RosetteDiscountCheckFilled } from "@/icons/lib/RosetteDiscountCheckFilled";
import { RuxoLogo } from "@/icons/lib/RuxoLogo";
import styles from "./ReplyIdentityCard.module.css";

/**
 * Takes the place of a name that is empty after trimming: "" and "   " both show this text, while
 * " Acme " shows as "Acme". The fallback needs `||`, since `trim` returns an empty string and `??`
 * would let that through.
 */
const DEFAULT_SENDER = "Your company";

/** The e-mail that a customer receives under the chosen name. */
export function ReplyIdentityCard({ displayName }: { displayName: string }) {
  // `range(20)` gives 0 to 19, and these numbers can serve as keys because the bars never change
  // their order.
  return (
    <div className={styles.card}>
      <header className={styles.header}>
        <Avatar
          type="icon"
          icon={RuxoLogo}
          size="2xl"
          iconColor={DesignToken.ContentBasicPrimary}
          backgroundColor={DesignToken.SurfacePrimaryDefault}
          className={styles.avatar}
        />
        <div className={styles.sender}>
          <div className={styles.name}>
            <Heading as="p" size="xl" className={styles.name__text}>
              {displayName.trim() || DEFAULT_SENDER}
            </Heading>
            <Icon source={RosetteDiscountCheckFilled} size="large" color={DesignToken.ContentBasicInfo} />
          </div>
          <Text customColor={cssVar(DesignToken.ContentBasicSecondary)} className={styles.recipient}>
            to me
            <Icon source={CaretDownFilled} size="small" />
          </Text>
        </div>
      </header>
      <div className={styles.body}>
        <Heading as="p" size="xl">
          Hi Maya,
        </Heading>
        <Text as="p" size="lg">
          For Moab terrain and a mixed rider group, I'd recommend
        </Text>
        {range(20).map((line) => (
          <SkeletonText key={line} width="110%" height="var(--spacing-4)" />
        ))}
      </div>
    </div>
  );
}
