import { globalState } from '#/foundation/globalState';
import type { OwnerTruckRecord } from '#/foundation/records';
import type { TruckCardProps } from './CardTruckDocumentsAllTypes';
import { TruckTabBase } from './TruckTabBase';

const lacksDocuments = ({ verified, brta_doc_count, truck_doc_count }: OwnerTruckRecord) =>
  verified !== 'verified' && !(brta_doc_count > 0 && truck_doc_count > 0);

/** The trucks that can't be verified yet, since their papers or photo are missing. */
export class TruckDocumentNeededTab extends TruckTabBase {
  async componentDidMount() {
    super.componentDidMount();
    const known = globalState.globalAllTruckListOfOwner;
    if (known) this.responseOfTruckList(known);
    else {
      if (this.props.comefrom !== 'TruckAddDocumentNeededTab') this.showModalLoading();
      await this.load();
      this.hideModalLoading();
    }
  }

  responseOfTruckList(trucks: OwnerTruckRecord[]) {
    this.setState({ trucks: trucks.filter(lacksDocuments) });
  }

  protected cardOf(truck: OwnerTruckRecord): TruckCardProps {
    return {
      BRTAStatus: truck.brta_status,
      TruckPhotoStatus: truck.truck_photo_status,
      onPress: () => this.openDocuments(truck),
    };
  }
}
