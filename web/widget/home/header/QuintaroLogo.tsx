/**
 * Draws the product's mark as an inline SVG that scales with the given size. `fill` reaches the
 * path by inheritance, while the background shows around it and through the hole that the even-odd
 * rule cuts.
 */
interface QuintaroLogoProps {
  width?: number;
  height?: number;
  fill?: string;
  role?: string;
  backgroundColor?: string;
  roundedLogo?: boolean;
  display?: string;
}

export function QuintaroLogo({ backgroundColor, roundedLogo, display, ...props }: QuintaroLogoProps) {
  return (
    <svg
      viewBox="0 0 50 50"
      {...props}
      style={{ backgroundColor, borderRadius: roundedLogo ? "50%" : "0%", display }}
      data-testid="quintaro-logo"
    >
      <title>Quintaro logo</title>
      <path
        fillRule="evenodd"
        d="M25 12a13 13 0 1 0 0 26h11.5a1.5 1.5 0 0 0 1.5-1.5V25a13 13 0 0 0-13-13Zm0 6.5a6.5 6.5 0 1 1 0 13 6.5 6.5 0 0 1 0-13Z"
      />
    </svg>
  );
}
