import { activityOperations } from "./activities/operations";
import { addressOperations } from "./addresses/operations";
import { announcementOperations } from "./announcements/operations";
import { appStateOperations } from "./appState/operations";
import { chartOperations } from "./charts/operations";
import { cloudDriveOperations } from "./cloudDrive/operations";
import { cloudUploadOperations } from "./cloudUpload/operations";
import { commentOperations } from "./comments/operations";
import type { Route } from "./core/implement";
import { creationOperations } from "./creation/operations";
import { customOrderOperations } from "./customOrders/operations";
import { customizationOperations } from "./customization/operations";
import { deviceOperations } from "./devices/operations";
import { drawingOperations } from "./drawings/operations";
import { eqOperations } from "./eq/operations";
import { feedOperations } from "./feed/operations";
import { feedbackOperations } from "./feedback/operations";
import { libraryOperations } from "./library/operations";
import { moderationOperations } from "./moderation/operations";
import { mvDraftOperations } from "./mvDrafts/operations";
import { newsOperations } from "./news/operations";
import { paymentOperations } from "./payment/operations";
import { photoTranslationOperations } from "./photoTranslation/operations";
import { playlistOperations } from "./playlists/operations";
import { pointOperations } from "./points/operations";
import { postOperations } from "./posts/operations";
import { productCommentOperations } from "./productComments/operations";
import { relationOperations } from "./relations/operations";
import { searchOperations } from "./search/operations";
import { serviceKeyOperations } from "./serviceKeys/operations";
import { sessionOperations } from "./session/operations";
import { shopOperations } from "./shop/operations";
import { shopOrderOperations } from "./shopOrders/operations";
import { songOperations } from "./songs/operations";
import { speakerLibraryOperations } from "./speaker/library";
import { speakerOperations } from "./speaker/operations";
import { taskOperations } from "./tasks/operations";
import { userOperations } from "./users/operations";
import { videoOperations } from "./videos/operations";
import { videoRenderingOperations } from "./videos/rendering";
import { wheelOperations } from "./wheel/operations";

/** Every family that is declared in `api`, in alphabetical order. */
export const routes: Route[] = [
  // One family a line.
  ...activityOperations,
  ...addressOperations,
  ...announcementOperations,
  ...appStateOperations,
  ...chartOperations,
  ...cloudDriveOperations,
  ...cloudUploadOperations,
  ...commentOperations,
  ...creationOperations,
  ...customOrderOperations,
  ...customizationOperations,
  ...deviceOperations,
  ...drawingOperations,
  ...eqOperations,
  ...feedOperations,
  ...feedbackOperations,
  ...libraryOperations,
  ...moderationOperations,
  ...mvDraftOperations,
  ...newsOperations,
  ...paymentOperations,
  ...photoTranslationOperations,
  ...playlistOperations,
  ...pointOperations,
  ...postOperations,
  ...productCommentOperations,
  ...relationOperations,
  ...searchOperations,
  ...serviceKeyOperations,
  ...sessionOperations,
  ...shopOperations,
  ...shopOrderOperations,
  ...songOperations,
  ...speakerLibraryOperations,
  ...speakerOperations,
  ...taskOperations,
  ...userOperations,
  ...videoOperations,
  ...videoRenderingOperations,
  ...wheelOperations,
];
