import { mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { publicDomain } from "./deployed.mjs";

/**
 * Returns the packager's options for what the application may do on macOS. The system starts a program that claims its
 * website's links only with a provisioning profile, so the claim is made when RUXO_MAC_PROFILE has the path of one.
 * The helper processes never claim it.
 */
export function getEntitlements({ appId, source, folder }) {
  const { RUXO_MAC_PROFILE: provisioningProfile, APPLE_TEAM_ID: team } = process.env;
  if (!provisioningProfile) return { entitlements: source, entitlementsInherit: source };
  const claims = `    <key>com.apple.application-identifier</key>
    <string>${team}.${appId}</string>
    <key>com.apple.developer.team-identifier</key>
    <string>${team}</string>
    <key>com.apple.developer.associated-domains</key>
    <array>
      <string>applinks:${publicDomain}</string>
      <string>applinks:www.${publicDomain}</string>
    </array>
  </dict>`;
  const entitlements = join(folder, "entitlements.mac.plist");
  mkdirSync(folder, { recursive: true });
  writeFileSync(entitlements, readFileSync(source, "utf8").replace("  </dict>", claims));
  return { provisioningProfile, entitlements, entitlementsInherit: source };
}
