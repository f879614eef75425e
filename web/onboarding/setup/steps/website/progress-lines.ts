/** What the wizard says it is doing while it sets up the website. */
export function getProgressLines({ quintaro: hasWidget, email: hasEmail }: Record<string, boolean> = {}): string[] {
  return [
    "Saving your website",
    ...(hasWidget ? ["Matching the widget to your brand"] : []),
    "Teaching your AI Agent",
    hasEmail ? "Preparing your ticket feed" : "Preparing your chat feed",
  ];
}
