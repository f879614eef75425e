import { useTheme } from "@emotion/react";
import { useState } from "react";
import { safeLink } from "@/foundation/links/safe-link";
import { useApplicationState } from "../../store/store-context";
import { QuintaroLogo } from "./QuintaroLogo";

/** The business's logo. A `logo` that is no web URL, such as "default", stands for the product's mark. */
export function HeaderLogo({ size, onError }: { size: number; onError: () => void }) {
  const { colors } = useTheme();
  const src = safeLink(useApplicationState("header").logo);
  const isRound = useApplicationState("defaultWidget") === "quintaro";
  if (!src) {
    return (
      <div style={{ overflow: "hidden", borderRadius: "25%" }}>
        <QuintaroLogo
          width={size}
          height={size}
          role="img"
          display="block"
          fill={colors.ctaText}
          backgroundColor={colors.cta}
          roundedLogo={isRound}
        />
      </div>
    );
  }
  const style = { display: "block", borderRadius: isRound ? "50%" : 8, objectFit: "contain" } as const;
  return <img src={src} alt="" aria-hidden width={size} height={size} style={style} onError={onError} />;
}

/** A logo that failed to load stays hidden until another is configured. */
export function useLogoVisibility() {
  const { logo } = useApplicationState("header");
  const [failedLogo, setFailedLogo] = useState<string>();
  if (failedLogo !== undefined && failedLogo !== logo) setFailedLogo(undefined);
  return { showsLogo: Boolean(logo) && logo !== failedLogo, hideLogo: () => setFailedLogo(logo) };
}
