export const corporate = {
  BiddingTripDetailsPage_bid_amount_trip: [' টাকা বিড করেছেন', ' taka'],
  BiddingTripDetailsPage_Your_bid_in_this_trip: ['এই ট্রিপে আপনি ', 'Your bid on this trip: '],
  Canceling_trip_lower_rating: [
    'ট্রিপ বাতিল করলে আপনার রেটিং কমে যাবে।',
    'Cancelling the trip will lower your rating.',
  ],
  CancelTheTrip: ['বাতিল করুন', 'Cancel'],
  ContinueTrip: ['ট্রিপ চালিয়ে যান', 'Continue trip'],
  costumer_confirm_and_service_charge_will_withdraw: [
    'কাস্টমার বিড কনফার্ম করলে আপনার ব্যালেন্স থেকে সার্ভিস চার্জ কেটে নেয়া হবে। ',
    'When the customer confirms your bid, the service charge is taken from your balance.',
  ],
  electronics: ['ইলেকট্রনিক্স', 'Electronics'],
  for_bidding_scroll_to_end: [
    'বিড করতে স্ক্রল করে শিফটিং এর সম্পূর্ণ তথ্য পড়ুন',
    'To bid, scroll and read all the information about the shifting',
  ],
  furniture: ['ফার্নিচার', 'Furniture'],
  it_has: ['আছে', 'Yes'],
  its_not: ['নাই', 'No'],
  need_service_charge: ['সার্ভিস চার্জ প্রযোজ্য', 'Service charge applies'],
  not_see_expensive_future: [
    'ভবিষ্যতে আপনি বেশি ভাড়ার ট্রিপ দেখতে পারবেন না',
    'You will not see high-fare trips in future',
  ],
  Our_Representative_Will_Complete_The_Process: [
    'আমাদের প্রতিনিধি শীঘ্রই আপনার সাথে যোগাযোগ করে প্রক্রিয়াটি সম্পন্ন করবে। ',
    'Our representative will contact you soon and complete the process.',
  ],
  packing_service: ['প্যাকেজিং সার্ভিস', 'Packaging service'],
  service_charges_are_not_refundable: [
    'আপনার কারণে যদি ট্রিপ বাতিল হয় তাহলে সার্ভিস চার্জ  অফেরতযোগ্য',
    'If the trip is cancelled because of you, the service charge is not refundable',
  ],
  To_Active_The_Trip_Our_Representative_Will_Communicate: [
    'এই ট্রিপটি সক্রিয় করার জন্য আমাদের প্রতিনিধি শীঘ্রই আপনার সাথে যোগাযোগ করবে।',
    'Our representative will contact you soon to activate this trip.',
  ],
  TripCancel: ['ট্রিপ বাতিল', 'Cancel trip'],
  TripCancelWarning: ['ট্রিপ বাতিলে সাবধান হোন', 'Think before you cancel a trip'],
  TripFinish_No: ['না', 'No'],
  TripFinish_Shipper_belongings_successfully_reached: [
    'কাস্টমারের মালামাল জায়গামত পৌঁছে দিলে ট্রিপটি শেষ করুন',
    "Finish the trip once the customer's goods have reached their place",
  ],
  TripFinish_Want_to_finish_trip: ['ট্রিপটি শেষ করতে চান? ', 'Do you want to finish the trip?'],
  TripFinish_Yes: ['হ্যাঁ, ট্রিপটি শেষ করুন', 'Yes, finish the trip'],
  Truck_info: ['ট্রাকের তথ্য', 'Truck information'],
  trucking_facility: ['ট্রাক চলাচলের সুবিধা', 'Easy access for trucks'],
  You_Have_Get_The_Trip: ['আপনি ট্রিপটি পেয়েছেন !', 'You have got the trip!'],
  ZADiv_BkashMethod_Change: ['পরিবর্তন করুন', 'Change'],
} as const;
