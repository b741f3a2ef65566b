/** The HTML page around the app, before the app has started. */

/** What the page's server has written into it, not yet validated. */
export function readSuppliedSettings(): unknown {
  const element = '<script id="settings"> in index.html';
  const json = document.getElementById("settings")?.textContent?.trim();
  if (!json) throw new Error(`The settings are missing: whoever serves the page must write them into ${element}.`);
  try {
    return JSON.parse(json);
  } catch {
    throw new Error(`The settings are not valid JSON: see ${element}.`);
  }
}

/** Plain text in place of the app. It is meant for whoever deploys it, so it isn't translated. */
export function showStartFailure(reason: string) {
  const message = Object.assign(document.createElement("p"), { className: "start-failure", role: "alert" });
  message.textContent = `VornelMusic can't start.\n\n${reason}`;
  document.getElementById("screen")?.replaceChildren(message);
}
