/*
 * Shows an image, a text and a single action, which is a link if there is an `href` and a button
 * otherwise. Both forms are built from the same `action` props. The link is a component of its own
 * because router hooks can't be called conditionally, and only this form needs them.
 */
import type { MouseEvent } from "react";
import { useHref, useLinkClickHandler } from "react-router";
import { Button, type ButtonProps } from "../button/Button";
import { classNames } from "../class-names";
import { Text } from "../text/Text";
import styles from "./PromoBanner.module.css";

interface PromoCardProps {
  imageSrc: string;
  description: string;
  ctaLabel: string;
  /** A path in the application. */
  href?: string;
  linkState?: unknown;
  onClick?: () => void;
  layout?: "vertical" | "horizontal";
}

function LinkAction({ path, state, onClick, ...others }: ButtonProps & { path: string; state: unknown }) {
  // Adds the router's basename, so under `/app` the path `/campaigns` becomes `/app/campaigns`.
  // The click handler takes the bare path.
  const href = useHref(path);
  const navigate = useLinkClickHandler<HTMLAnchorElement>(path, { state });
  return (
    <Button
      {...others}
      href={href}
      onClick={(event) => {
        onClick?.(event);
        // Navigates in place on a plain left click. A click with a modifier key is left to the
        // browser, which follows the real `href`.
        navigate(event as MouseEvent<HTMLAnchorElement>);
      }}
    />
  );
}

export function PromoCard({
  imageSrc,
  description,
  ctaLabel,
  href,
  linkState,
  onClick,
  layout = "vertical",
}: PromoCardProps) {
  const action: ButtonProps = {
    kind: "text",
    size: "sm",
    children: ctaLabel,
    onClick: () => onClick?.(),
  };
  return (
    <div className={classNames(styles["promo-card"], layout === "horizontal" && styles["promo-card--horizontal"])}>
      <img src={imageSrc} alt="" className={styles["promo-card__image"]} />
      <div className={styles["promo-card__content"]}>
        <Text as="div" size="sm">
          {description}
        </Text>
        {href ? <LinkAction {...action} path={href} state={linkState} /> : <Button {...action} />}
      </div>
    </div>
  );
}
