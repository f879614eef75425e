/*
 * Renders the credit line at the foot of the chat, as a link that opens in a new tab. One selector
 * gathers the flags, the link and the account's own trademark from the store, and the component
 * then picks one of three results: the custom trademark, nothing, or "Powered by" with a logo. The
 * product link comes from `getTrademarkLink`, while a custom link goes through `safeLink` first.
 */
import { keyframes, useTheme } from "@emotion/react";
import styled from "@emotion/styled";
import { getConfig } from "@/foundation/config/config.instance";
import { safeLink } from "@/foundation/links/safe-link";
import { RuxoLogoRed } from "@/icons/lib/RuxoLogoRed";
import { focusRing } from "../../elements/buttons";
import { getFeature, isFeatureEnabled, isTrademarkFooterHidden, isZideVazWidgetAllowed } from "../../store/conditions";
import { useWidgetSelector } from "../../store/store-context";
import { ensureReadable } from "../../theme/colors";
import { MirroweLogo } from "./MirroweLogo";
import { PallastrixLogo } from "./PallastrixLogo";
import { getTrademarkLink } from "./trademark-link";

const enter = keyframes({ from: { opacity: 0, translate: "0 4px" } });

const FooterLink = styled.a(({ theme }) => ({
  ...theme.typography.caption,
  alignSelf: "center",
  display: "flex",
  alignItems: "center",
  gap: 5,
  flex: "none",
  margin: "4px 0",
  padding: "4px 8px",
  borderRadius: theme.borderRadius.sm,
  color: ensureReadable(theme.colors.secondaryTextColor, theme.colors.background),
  fontSize: 11,
  textDecoration: "none",
  animation: `${enter} 300ms ease-out`,
  b: { fontSize: 12, fontWeight: 600 },
  ...focusRing(theme, 0),
}));

const LINK_PROPS = { target: "_blank", rel: "noreferrer", draggable: false };

const RuxoMark = ({ size }: { size: number }) => <RuxoLogoRed width={size} height={size} aria-hidden />;

export function TrademarkFooter() {
  const textColor = useTheme().colors.adjustedChatBackgroundTextColor;
  const { customTrademarkData, hidden, href, defaultWidget, shouldShowZideVazFooter, hasMirroweIntegration } =
    useWidgetSelector((store) => {
      const custom = getFeature(store, "customTrademark");
      return {
        customTrademarkData: custom?.enabled ? custom.properties : undefined,
        hasMirroweIntegration: isFeatureEnabled(store, "mirroweIntegration"),
        hidden: isTrademarkFooterHidden(store),
        href: getTrademarkLink(store),
        defaultWidget: store.getApplicationState("defaultWidget"),
        shouldShowZideVazFooter: isZideVazWidgetAllowed(store),
      };
    });

  // This comes before the `hidden` check, so an enabled custom trademark shows even when the
  // standard footer is hidden. A link that `safeLink` turns into null leaves the anchor without an
  // `href`.
  if (customTrademarkData) {
    const { title, icon, trademarkLink } = customTrademarkData;
    return (
      <FooterLink key={title} href={safeLink(trademarkLink) ?? undefined} {...LINK_PROPS}>
        {icon && <img src={icon} alt="" height={14} />}
        {title}
      </FooterLink>
    );
  }
  if (hidden) return null;

  // Takes effect only when `isRuxo` is false, that is for "pallastrix" without the ZideVaz
  // variant.
  const ProductLogo = hasMirroweIntegration ? MirroweLogo : PallastrixLogo;
  // A `defaultWidget` other than "pallastrix" gets the Ruxo mark. The bold text after it is
  // narrower: the configured site name in the ZideVaz variant, "Ruxo" for "quintaro", and
  // otherwise nothing.
  const isRuxo = shouldShowZideVazFooter || defaultWidget !== "pallastrix";
  return (
    <FooterLink href={href} {...LINK_PROPS}>
      Powered by
      {isRuxo ? <RuxoMark size={14} /> : <ProductLogo colors={{ signet: textColor, letters: textColor }} />}
      {shouldShowZideVazFooter ? <b>{getConfig().productSites.ruxo}</b> : defaultWidget === "quintaro" && <b>Ruxo</b>}
    </FooterLink>
  );
}
