import { CardTruckDocumentsAlertSuccessful } from './TruckDocumentAlerts';

interface Props {
  /** the loading dialog of the scene around it */
  setLoadingModalVisibility?: (visible: boolean) => void;
}

/** The papers and the photo of a truck that waits for its verification. */
export const TruckEditDocument = (_: Props) => <CardTruckDocumentsAlertSuccessful />;
