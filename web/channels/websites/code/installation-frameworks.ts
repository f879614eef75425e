/*
 * Holds what differs between the frameworks: their labels and icons, their packages with sample
 * code, and where their documentation is. HTML has no package, so the types leave it out of
 * WIDGET_PACKAGES and code must rule it out before looking a package up.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { HelpArticle, helpArticleUrl } from "@/foundation/links/help-article-url";
import type { IconComponent } from "@/icons/icon-component";
import { AngularColored } from "@/icons/lib/AngularColored";
import { AtomColored } from "@/icons/lib/AtomColored";
import { HtmlColored } from "@/icons/lib/HtmlColored";
import { VueColored } from "@/icons/lib/VueColored";

export const InstallationFramework = { HTML: "html", REACT: "react", VUE: "vue", ANGULAR: "angular" } as const;
/**
 * The union of the values, "html" to "angular", so plain literals are accepted as well as the
 * constants.
 */
export type InstallationFramework = (typeof InstallationFramework)[keyof typeof InstallationFramework];

/**
 * The order here is the order of the buttons in the framework switch.
 */
export const FRAMEWORKS: { key: InstallationFramework; label: string; icon: IconComponent }[] = [
  { key: "html", label: "HTML", icon: HtmlColored },
  { key: "react", label: "React", icon: AtomColored },
  { key: "vue", label: "Vue", icon: VueColored },
  { key: "angular", label: "Angular", icon: AngularColored },
];

interface WidgetPackage {
  name: string;
  getUsage: (organizationId: string) => string;
}

export const WIDGET_PACKAGES: Record<Exclude<InstallationFramework, "html">, WidgetPackage> = {
  react: {
    name: "@quintaro/widget-react",
    getUsage: (id) => `import { Widget } from "@quintaro/widget-react";

export function App() {
  return <Widget organizationId="${id}" />;
}`,
  },
  vue: {
    name: "@quintaro/widget-vue",
    getUsage: (id) => `<script setup>
import { Widget } from "@quintaro/widget-vue";
</script>

<template>
  <Widget organization-id="${id}" />
</template>`,
  },
  angular: {
    name: "@quintaro/widget-angular",
    // The inner backticks are escaped because the sample is itself a template literal; the id is
    // filled in before display.
    getUsage: (id) => `import { WidgetModule } from "@quintaro/widget-angular";

@Component({
  imports: [WidgetModule],
  template: \`<quintaro-widget organizationId="${id}" />\`,
})
export class AppComponent {}`,
  },
};

/**
 * The package name is appended without a separator, so the configured registry address has to end
 * with its own slash.
 */
export const getFrameworkDocumentationUrl = (framework: InstallationFramework): string =>
  framework === "html"
    ? helpArticleUrl(HelpArticle.WIDGET_MANUAL)
    : getConfig().widgetInstallation.packageRegistryUrl + WIDGET_PACKAGES[framework].name;
