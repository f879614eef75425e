import { QRCodeSVG } from "qrcode.react";
import { cssVar } from "@/foundation/react/css-var";
import { DesignToken } from "../tokens/design-tokens";

interface QrCodeProps {
  value: string;
  /** The error correction level, from "L" (lowest) to "H". */
  level?: "L" | "M" | "Q" | "H";
  /** Pixels. */
  size?: number;
}

/** Dark on light in every theme, with the quiet zone that scanners need. */
export function QrCode({ value, level = "M", size = 128 }: QrCodeProps) {
  return (
    <QRCodeSVG
      value={value}
      level={level}
      size={size}
      marginSize={2}
      title="QR code"
      fgColor={cssVar(DesignToken.ColorBlack)}
      bgColor={cssVar(DesignToken.ColorWhite)}
    />
  );
}
