import { aiDrawingAndCompanions } from "./aiDrawingAndCompanions";
import { aiToolsAndModels } from "./aiToolsAndModels";
import { cloudDrive } from "./cloudDrive";
import { dacAdapter } from "./dacAdapter";
import { designSharing } from "./designSharing";
import { emailAccount } from "./emailAccount";
import { headsetConnectionAndStory } from "./headsetConnectionAndStory";
import { headsetPermissionsAndSettings } from "./headsetPermissionsAndSettings";
import { headsetPresetsAndKeys } from "./headsetPresetsAndKeys";
import { headsetPromptsAndUsbAdapter } from "./headsetPromptsAndUsbAdapter";
import { iconButtons } from "./iconButtons";
import { languagesAndCreation } from "./languagesAndCreation";
import { lottery } from "./lottery";
import { lotteryPrizes } from "./lotteryPrizes";
import { luckyWheelAndFeedback } from "./luckyWheelAndFeedback";
import { lyricsCheckAndImageErrors } from "./lyricsCheckAndImageErrors";
import { permissionsAndDeviceSearch } from "./permissionsAndDeviceSearch";
import { phoneAndAudioImport } from "./phoneAndAudioImport";
import { playerAndMusicVideo } from "./playerAndMusicVideo";
import { playlistsAndComments } from "./playlistsAndComments";
import { pointsAndDeletionRequest } from "./pointsAndDeletionRequest";
import { productReviews } from "./productReviews";
import { scanFilterAndTips } from "./scanFilterAndTips";
import { shopOrders } from "./shopOrders";
import { songStyles } from "./songStyles";
import { speakerDisplayAndSound } from "./speakerDisplayAndSound";
import { speakerEffectsAndAccountDeletion } from "./speakerEffectsAndAccountDeletion";
import { speakerFrame } from "./speakerFrame";
import { speakerGuide } from "./speakerGuide";
import { speakerScreenAndUpload } from "./speakerScreenAndUpload";
import { speakerSettings } from "./speakerSettings";
import { stylesAndPreferences } from "./stylesAndPreferences";
import { whiteNoiseAndLyrics } from "./whiteNoiseAndLyrics";
import { youthMode } from "./youthMode";

/** Texts of every feature, in catalogue order. */
export const other = {
  ...languagesAndCreation,
  ...phoneAndAudioImport,
  ...luckyWheelAndFeedback,
  ...designSharing,
  ...songStyles,
  ...speakerDisplayAndSound,
  ...cloudDrive,
  ...speakerEffectsAndAccountDeletion,
  ...emailAccount,
  ...permissionsAndDeviceSearch,
  ...playlistsAndComments,
  ...dacAdapter,
  ...speakerGuide,
  ...playerAndMusicVideo,
  ...youthMode,
  ...stylesAndPreferences,
  ...shopOrders,
  ...headsetConnectionAndStory,
  ...headsetPresetsAndKeys,
  ...headsetPermissionsAndSettings,
  ...productReviews,
  ...headsetPromptsAndUsbAdapter,
  ...speakerFrame,
  ...whiteNoiseAndLyrics,
  ...speakerSettings,
  ...speakerScreenAndUpload,
  ...aiToolsAndModels,
  ...aiDrawingAndCompanions,
  ...pointsAndDeletionRequest,
  ...lyricsCheckAndImageErrors,
  ...lottery,
  ...lotteryPrizes,
  ...scanFilterAndTips,
  ...iconButtons,
};
