#include "data/tables/CommonControl.h"

namespace kestrava {

std::string CommonControl::GetString(CommonCodes code, int index) {
    const Ptr<Data> row = Find(int(code));
    return row && size_t(index) < row->model->strValue.size() ? row->model->strValue.at(index) : "";
}

int CommonControl::GetValue(CommonCodes code, int index) {
    const Ptr<Data> row = Find(int(code));
    return row && size_t(index) < row->model->value.size() ? row->model->value.at(index).value_or(0) : 0;
}

}
