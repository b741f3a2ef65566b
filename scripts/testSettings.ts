import { vi } from "vitest";
import { standInSettings } from "../server/standIn/settings";

// Unit tests have no page that would bring the settings.
vi.mock("../src/kit/hostPage", () => ({ readSuppliedSettings: () => standInSettings }));
