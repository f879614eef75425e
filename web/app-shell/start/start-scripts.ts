import { getProductSites, PUBLIC_DOMAIN } from "@/foundation/config/deployment";
import { staleBuildRecoveryScript } from "@/foundation/stale-build/stale-build";
import { StorageKeys } from "@/foundation/storage/json";

// Inline scripts that run in the start page before any module. They are strings, so that the build leaves them alone.

/** The legacy desktop client can't run this application, so it is redirected to the download page. */
const legacyDesktopClientRedirect = `(function () {
  try {
    if (!/QuintaroSmartClient/i.test(navigator.userAgent)) return;
    var domain = ${JSON.stringify(PUBLIC_DOMAIN)};
    var host = location.hostname;
    function isUnder(name) { return host === name || host.slice(-name.length - 1) === "." + name; }
    var website = isUnder("labs." + domain) ? ${JSON.stringify(getProductSites("labs").ruxo)}
      : isUnder("staging." + domain) ? ${JSON.stringify(getProductSites("staging").ruxo)}
      : ${JSON.stringify(getProductSites("production").ruxo)};
    location.replace("https://" + website + "/download-ruxo-app");
  } catch (error) {}
})();`;

/** The loading screen takes the theme chosen on this device; without one the system's scheme decides. */
const loadingThemeScript = `(function () {
  try {
    var theme = JSON.parse(localStorage.getItem(${JSON.stringify(StorageKeys.STORES.THEME)})).theme;
    if (theme === "light" || theme === "dark") document.documentElement.setAttribute("data-loading-theme", theme);
  } catch (error) {}
})();`;

/** Without storage the application can't run, and its page would stay empty. So its modules aren't even loaded. */
const blockedStorageNotice = `(function () {
  try {
    if (localStorage && sessionStorage) return;
  } catch (error) {}
  stop();
  var body = document.createElement("body");
  body.style.cssText = "margin: 0; padding: 48px 24px; font: 16px/1.5 system-ui, sans-serif; text-align: center";
  body.textContent = "Ruxo App can't start, because this browser blocks cookies and site data. Allow them for this site, then reload the page.";
  document.body = body;
})();`;

export const START_SCRIPTS = [
  legacyDesktopClientRedirect,
  blockedStorageNotice,
  loadingThemeScript,
  staleBuildRecoveryScript,
];
